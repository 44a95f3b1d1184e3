/*
 * Opens the store, redraws it on request and tells the score. UpdateView finds the open view by
 * itself, so callers need no pointer to it.
 */
#include "teambattle/TeamBattleExchangeLogic.h"

#include "core/ScriptOverride.h"
#include "teambattle/TeamBattleExchangeView.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"

void TeamBattleExchangeLogic::Show()
{
    SCRIPT_OVERRIDE("TeamBattleExchangeLogic", "Show");
    UIManager::Instance().ShowView<TeamBattleExchangeView>();
}

void TeamBattleExchangeLogic::UpdateView()
{
    SCRIPT_OVERRIDE("TeamBattleExchangeLogic", "UpdateView");
    if (const auto* const view = UIManager::Instance().GetView<TeamBattleExchangeView>())
    {
        view->UpdateView();
    }
}

int32_t TeamBattleExchangeLogic::MyIntergral()
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // A missing record counts as 0, so nothing with a price can be bought yet.
    return player ? player->score : 0;
}
