/*
 * Shows the battle log as a scrolling list. ShowView opens the window with a copy of the records,
 * Refresh has one line made for each, and ShowRecord fills that line and sets its clicks. Those
 * lead out of the window: the head asks the server about the player, and the replay button raises
 * an event with the record's id, so this code needn't know who shows the damage.
 */
#include "arena/UIArenaRecord.h"

#include "arena/NetMsg_Arena.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "fashion/PlayerMarks.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/TimeUtil.h"

#include <cmath>
#include <ranges>

using ArenaService::ArenaRecord;
using engine::Label;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(UIArenaRecord) {}

namespace
{

void ShowRecord(const ArenaRecord& record, const engine::Widget& ground)
{
    // The container hands over the widget on the template; the parts are looked up from the object
    // that carries it.
    SceneObject& line = *ground.Owner();
    const bool isWin = record.win() == 1;
    UIUtility::SetText(line, "PlayerName", Label::Escape(record.name()));
    UIUtility::SetText(line, "Level", std::to_string(record.level()));
    UIUtility::SetText(line, "Time", TimeUtil::GetStrTimeBefore(record.time()));
    // The sign is dropped, so -3 and 3 both read "3". The arrow tells the direction, and it goes
    // by the result of the fight, not by this number.
    UIUtility::SetText(line, "PlaceUp", std::to_string(std::abs(record.placeup())));
    UIUtility::SetText(line, "Power/Label", std::to_string(record.fighting()));
    Find<engine::Picture>(line, "Head/Icon")->SetMainTexture(SpriteUtil::GetHeadImageTexture(record.headimage()));
    Find<Sprite>(line, "IconUp")->SetSpriteName(isWin ? "ect_up" : "ect_down");
    Find<Sprite>(line, "Result")->SetSpriteName(isWin ? "ect_MiJing_Sheng" : "ect_MiJing_Bai");
    const FashionUsed fashion(record.fashionused());
    PlayerMarks::Show(*Find(line, "extra"), *Find<Label>(line, "PlayerName"), record.vip(), &fashion,
                      static_cast<eSex>(record.sex()));
    // Just the ids are copied into the clicks, so a line works on after the list it was filled
    // from is gone.
    UIUtility::SetClick(line, "Head", [id = record.userid()] { NetMsg_Arena::SendMsgEnemyInfo(id); });
    UIUtility::SetClick(line, "BtnReplay",
                        [id = record.recordid()] { UIEventMgr::Raise(Arena::ArenaEvents::ShowBattleResult, id); });
}

} // namespace

void UIArenaRecord::ShowView(const Arena::RecordList& records)
{
    UIManager::Instance().OpenView<UIArenaRecord>([records](UIArenaRecord& view) { view.Refresh(records); });
}

void UIArenaRecord::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void UIArenaRecord::Refresh(const Arena::RecordList& records)
{
    constexpr const char* Line = "Assets/Prefab/UI/MainCity/Arena/PART_Record.prefab";
    // The hint for an empty log shows only when there are no records, and is switched off again
    // when some arrive.
    Find("offset/Empty")->SetActive(records.empty());
    // The reversed view copies nothing: records 1, 2, 3 are shown as 3, 2, 1, and the list itself
    // keeps its order.
    UITableExtension::UpdateContainer<Widget>(Find<Grid>("offset/Scroll View/Grid"), std::views::reverse(records),
                                              UIPoolManager::Instance().GetUITemplate(Line, Id), ShowRecord, true);
    // Comes after the lines are made, so the view starts from the top of the new content.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
