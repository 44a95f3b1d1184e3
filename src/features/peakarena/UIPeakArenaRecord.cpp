/*
 * Lists the player's past series in a popup, the latest at the top. InitData reads the server's
 * message, shows the notice for an empty list, and lets the container call ShowRecordRow for each
 * record. Replay and share get the same handler in every row.
 */
#include "peakarena/UIPeakArenaRecord.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/TimeUtil.h"

#include <cstdlib>
#include <ranges>

COMPONENT_TYPE(UIPeakArenaRecord) {}

namespace
{

void ShowRecordRow(const PeakArenaService::ArenaRecord& record, engine::Widget& widget)
{
    engine::SceneObject& row = *widget.Owner();
    // The name is escaped so that characters in it aren't read as label markup.
    UIUtility::SetText(row, "PlayerName", engine::Label::Escape(record.name()));
    UIUtility::SetText(row, "Level", "lv." + std::to_string(record.level()));
    UIUtility::SetText(row, "Time", TimeUtil::GetStrTimeBefore(record.time()));
    // The sign is dropped, so a change of -3 is shown as 3. The arrow below takes its direction
    // from the result, not from this number.
    UIUtility::SetText(row, "PlaceUp", std::to_string(std::abs(record.placeup())));
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(row, "Head/Icon"), record.headimage());
    UIUtility::Find<engine::Button>(row, "Head")->SetEnabled(false); // only the other list's heads lead on
    const auto show = [&row](std::string_view path, const char* sprite)
    { UIUtility::Find<engine::Sprite>(row, path)->SetSpriteName(sprite); };
    show("IconUp", record.win() ? "ect_up" : "ect_down");
    show("Result", record.win() ? "ect_MiJing_Sheng" : "ect_MiJing_Bai");
    UIUtility::SetText(row, "BtnReplay/Label", "回放");
    UIUtility::SetClick(row, "BtnReplay", GameUtil::FunctionNotOpen);
    UIUtility::SetClick(row, "BtnShare", GameUtil::FunctionNotOpen);
}

} // namespace

void UIPeakArenaRecord::InitViewProperty()
{
    SetPopupViewProperty();
    // Set after the popup defaults, so that this value is the one that holds.
    Property().colliderMode = UIViewColliderMode::Normal;
}

void UIPeakArenaRecord::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void UIPeakArenaRecord::InitData(const ViewData& data)
{
    // Data without a message leaves the window as it was built.
    const Data records = Read<Data>(data);
    if (!records)
    {
        return;
    }
    Find("offset/Empty")->SetActive(records->listrecord().empty());
    // The message has the latest record last, so records 1, 2, 3 become rows 3, 2, 1. The reversed
    // view copies nothing and relies on "records" to keep the message alive.
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Grid"), records->listrecord() | std::views::reverse,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/PeakArena/PART_Record.prefab", Id),
        ShowRecordRow, true);
    // Done after the rows are filled, so that the list opens at the latest record.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
