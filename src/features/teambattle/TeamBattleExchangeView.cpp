/*
 * Lists the goods of the store table, one row each, above the player's score. The first drawing
 * comes from OnActive, while OnShowView only subscribes to the player's record, so a score that
 * changes redraws rows and total together.
 */
#include "teambattle/TeamBattleExchangeView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "net/DataSynHelper.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattlePartExchangeItem.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(TeamBattleExchangeView) {}

void TeamBattleExchangeView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void TeamBattleExchangeView::OnShowView()
{
    // Goes through the logic's UpdateView, which looks the view up at each call and does nothing
    // when there is none; this view isn't captured.
    untilHidden += DataSynHelper::WhenSynced<UserTeamBattleDataHolder>(TeamBattleExchangeLogic::UpdateView);
}

void TeamBattleExchangeView::UpdateView() const
{
    UITableExtension::UpdateContainer<TeamBattlePartExchangeItem>(
        Find<Grid>("offset/Scroll View/Grid"), TeamStoreCfgHelper::Instance().GetAllCfg(),
        UIPoolManager::Instance().GetUITemplate(TeamBattlePartExchangeItem::Path, Id),
        [](const TeamStoreCfgHelper::Pointer& goods, TeamBattlePartExchangeItem& row, int32_t place)
        {
            // Numbered by place, so a row's name tells where it stands in the list, not which
            // goods it shows.
            row.Owner()->SetName("Part_TeamFragmentItems_" + std::to_string(place));
            row.ShowItem(goods);
        },
        true);
    GameUtil::LoadItemIcon(Find<Picture>("offset/MyGold/GoldSign"), std::to_string(TeamBattleExchangeLogic::ScoreItem));
    Find<Label>("offset/MyGold/num")->SetText(std::to_string(TeamBattleExchangeLogic::MyIntergral()));
}
