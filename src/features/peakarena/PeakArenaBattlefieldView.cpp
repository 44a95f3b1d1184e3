/*
 * Shows the log of the series as a scrolling list. The list view asks this class for the number of
 * rows, their height and their cells, and each row is read by its index from
 * PeakArenaBattlefieldLogic, whose list must be set before OnShowView refreshes. A row shows the
 * opponent, the result, the change of place and the age of the series. From there a click leads to
 * the opponent's card or to the battles of that series.
 */
#include "peakarena/PeakArenaBattlefieldView.h"

#include "chat/ChatRoleInfoLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "fashion/PlayerMarks.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

#include <cmath>

using engine::Label;
using engine::SceneObject;
using engine::Sprite;
using PeakArenaService::ArenaRecord;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(PeakArenaBattlefieldView) {}

namespace
{

constexpr const char* RecordRow = "Assets/Prefab/UI/MainCity/PeakArena/PART_Record.prefab";
constexpr const char* FirstHeadFrame = "headbox_1"; // everybody has it; records don't tell which one he wears

// Everything on the card comes from the record, except for the frame, the career type and the
// hidden group, which are fixed here. The fashion is copied into an object of its own that the
// card can share.
void OpenCardOf(const ArenaRecord& record)
{
    ChatRoleInfoLogic::ShowChatRoleInfoView({.userId = record.userid(),
                                             .userName = record.name(),
                                             .level = record.level(),
                                             .headImage = record.headimage(),
                                             .headbox = FirstHeadFrame,
                                             .careerType = 1,
                                             .vipLv = static_cast<int32_t>(record.viplv()),
                                             .fashionUsage = std::make_shared<FashionUsed>(record.fashionused()),
                                             .sex = static_cast<eSex>(record.gender()),
                                             .power = record.fighting(),
                                             .groupNotShow = true});
}

void ShowOpponent(SceneObject& row, const ArenaRecord& record)
{
    SetText(row, "PlayerName", Label::Escape(record.name()));
    SetText(row, "Level", std::to_string(record.level()));
    GameUtil::LoadHeadIconByTempID(Find(row, "Head/Icon"), record.headimage());
    Find<Sprite>(row, "Head/bg")->SetSpriteName("head_TouXiangDi_02");
    const FashionUsed fashion(record.fashionused());
    PlayerMarks::Show(*Find(row, "extra"), *Find<Label>(row, "PlayerName"), static_cast<int32_t>(record.viplv()),
                      &fashion, static_cast<eSex>(record.gender()));
    Find(row, "Power")->SetActive(true);
    SetText(row, "Power/Label", std::to_string(record.fighting()));
}

void ShowRecord(SceneObject& row, const std::shared_ptr<const ArenaRecord>& record)
{
    ShowOpponent(row, *record);
    Find<Sprite>(row, "Result")->SetSpriteName(record->win() ? "ect_MiJing_Sheng" : "ect_MiJing_Bai");
    // The sign gives the direction and the label shows only the size: 3 is drawn as "3" with the
    // arrow up, -2 as "2" with the arrow down. At 0 both the label and the arrow are hidden.
    const int32_t placeUp = record->placeup();
    Find(row, "PlaceUp")->SetActive(placeUp != 0);
    Find(row, "IconUp")->SetActive(placeUp != 0);
    SetText(row, "PlaceUp", std::to_string(std::abs(placeUp)));
    Find<Sprite>(row, "IconUp")->SetSpriteName(placeUp > 0 ? "ect_up" : "ect_down");
    SetText(row, "Time", PeakArenaBattlefieldView::GetTimeString(record->time()));
    // The handlers share ownership of the record, so a click still works after a new list has
    // arrived. They are set each time a row is filled and thus belong to the record that it shows
    // now.
    UIUtility::SetClick(row, "BtnReplay",
                        [record] { PeakArenaBattlefieldDetailLogic::Show(record->recordid(), record->win()); });
    UIUtility::SetClick(row, "Head", [record] { OpenCardOf(*record); });
}

} // namespace

void PeakArenaBattlefieldView::InitViewProperty()
{
    SetPopupViewProperty();
    // Unlike the window with the battles of one series, this one also closes through its collider.
    Property().colliderEvent = [this] { Close(); };
}

void PeakArenaBattlefieldView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    // Makes this view the source of the rows; it has to happen before the first Refresh.
    Find<ListView>("offset/Scroll View")->Init(*this);
}

void PeakArenaBattlefieldView::OnShowView()
{
    // The hint for an empty log and the rows depend on the same list, so both are brought up to
    // date together.
    Find("offset/Empty")->SetActive(PeakArenaBattlefieldLogic::Instance().BattlefieldList().empty());
    Find<ListView>("offset/Scroll View")->Refresh(true);
}

uint32_t PeakArenaBattlefieldView::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(PeakArenaBattlefieldLogic::Instance().BattlefieldList().size());
}

float PeakArenaBattlefieldView::SpacingForRow(ListView&, int32_t)
{
    constexpr float RowHeight = 106;
    return RowHeight;
}

std::shared_ptr<Cell> PeakArenaBattlefieldView::CellForRow(ListView& list, int32_t row)
{
    // The template is only fetched through the callback, when the list view needs a new cell.
    // Without a cell, null goes back to the list.
    auto cell = list.GetCell("record", [] { return UIPoolManager::Instance().GetUITemplate(RecordRow, Id); });
    if (cell)
    {
        cell->Content()->SetName("PART_Record_" + std::to_string(row));
        // The index isn't checked here: row must be below what CountOfRows returned, so a changed
        // list needs a Refresh before its rows are drawn.
        ShowRecord(*cell->Content(), PeakArenaBattlefieldLogic::Instance().BattlefieldList()[row]);
    }
    return cell;
}

// Picks the largest unit that fits and rounds down: an age of 7,300,000 ms is below a day and
// gives 7,300,000 / 3,600,000 = 2 hours. A time ahead of the server's clock gives a negative age
// and counts as just now.
std::string PeakArenaBattlefieldView::GetTimeString(int64_t time)
{
    constexpr int64_t Second = 1000;
    constexpr int64_t Minute = 60 * Second;
    constexpr int64_t Hour = 60 * Minute;
    constexpr int64_t Day = 24 * Hour;
    const int64_t age = TimeUtil::GetServerTime() - time;
    const auto ago = [age](int64_t unit, TextKey text) { return std::to_string(age / unit) + Text(text); };
    // Each limit lies one second above the unit, so 60.5 seconds are still just now and 61 seconds
    // are 1 minute. In the same way 3,600.5 seconds still read as 60 minutes.
    if (age < Minute + Second)
    {
        return Text(TextKey::FoughtJustNow);
    }
    if (age < Hour + Second)
    {
        return ago(Minute, TextKey::MinutesAgo);
    }
    return age < Day + Second ? ago(Hour, TextKey::HoursAgo) : ago(Day, TextKey::DaysAgo);
}
