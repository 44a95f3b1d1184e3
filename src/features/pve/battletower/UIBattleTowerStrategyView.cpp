/*
 * Fills a scrolling table from the strategy list in the battle tower data, one row per record,
 * with a row object in the window as the template.
 */
#include "pve/battletower/UIBattleTowerStrategyView.h"

#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerFriendItem.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(UIBattleTowerStrategyView) {}

void UIBattleTowerStrategyView::OnBindViewElements()
{
    // Only the template for UpdateContainer below, so it must not show as an entry itself.
    Find("ScrollView/Item")->SetActive(false);
}

void UIBattleTowerStrategyView::InitReactiveEvents()
{
    OnbackBtnClick = OnClose = Clicks("Back");
}

void UIBattleTowerStrategyView::UpdateDataAndUI(const BattleTowerDataMgr::Data& data)
{
    // Without a strategy reply in the data the pointer is null, and the table stays as it was.
    if (const auto* const strategies = data->GetStrategyListRspMsg_())
    {
        UITableExtension::UpdateContainer<BattleTowerStrategyItem>(
            Find<Table>("ScrollView/Tabel"), strategies->rankingroleinfomsg(), Find("ScrollView/Item"),
            [](const BattleTowerServer::RankingRoleInfoMsg& role, BattleTowerStrategyItem& row)
            { row.UpdateItem(role); });
    }
}
