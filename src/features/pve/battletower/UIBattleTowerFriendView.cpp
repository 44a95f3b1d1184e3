/*
 * Shows the friends' ranking as a list that is fetched page by page. New data fills the table from
 * a template row; when a drag ends beyond the last row, AskForMore fires RequestFriend with the
 * number of the next page.
 */
#include "pve/battletower/UIBattleTowerFriendView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerFriendItem.h"
#include "ui/UITableExtension.h"

#include <utility>

COMPONENT_TYPE(UIBattleTowerFriendView) {}

void UIBattleTowerFriendView::InitViewProperty()
{
    SetPopupViewProperty();
    // The member is read at the moment of the tap, so this fires the stream that
    // InitReactiveEvents has put there by then.
    Property().colliderEvent = [this] { OnbackBtnClick.Fire({}); };
}

void UIBattleTowerFriendView::OnBindViewElements()
{
    // This row only serves as the template for UpdateContainer and must not be seen itself.
    Find("ScrollView/PART_BT_Friend")->SetActive(false);
    Find<ScrollView>("ScrollView")->onDragFinished = [this] { AskForMore(); };
}

void UIBattleTowerFriendView::InitReactiveEvents()
{
    OnClose = OnbackBtnClick = Clicks("BackBtn");
    RequestFriend = {};
}

void UIBattleTowerFriendView::UpdateDataAndUI(const BattleTowerDataMgr::Data& data)
{
    const auto* const ranks = data->GetFriendBattleTowerRankInfoRspMsg_();
    if (!ranks)
    {
        return;
    }
    UITableExtension::UpdateContainer<BattleTowerFriendItem>(
        Find<Table>("ScrollView/Tabel"), ranks->rankingroleinfomsg(), Find("ScrollView/PART_BT_Friend"),
        [](const BattleTowerServer::RankingRoleInfoMsg& role, BattleTowerFriendItem& row) { row.UpdateItem(role); });
    Find<Label>("Label1")->SetText(std::to_string(ranks->rankingroleinfomsg_size()));
}

void UIBattleTowerFriendView::AfterShowView()
{
    auto* const rows = Find<Table>("ScrollView/Tabel");
    // Switched off for this one layout, since the scroll position is reset right after it; the
    // former setting is then restored for later layouts.
    const bool isKept = std::exchange(rows->keepWithinPanel, false);
    rows->LayOutNow();
    Find<ScrollView>("ScrollView")->ResetPosition();
    rows->keepWithinPanel = isKept;
}

void UIBattleTowerFriendView::AskForMore()
{
    const auto* const scroll = Find<ScrollView>("ScrollView");
    const engine::Bounds rows = scroll->ContentBounds();
    // The offset is the move that would bring the rows back inside the panel; a negative y means
    // that the list was pulled past its end.
    if (scroll->GetPanel()->ConstrainOffset(engine::Vec2(rows.Min()), engine::Vec2(rows.Max())).y < 0)
    {
        // If the last page received was 2, page 3 is asked for.
        RequestFriend.Fire(BattleTowerDataMgr::battleTowerData().LastFriendRankPageIndex() + 1);
    }
}
