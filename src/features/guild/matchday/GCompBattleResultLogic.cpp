/*
 * Shows the result of a match day fight and leads the player on from it. ShowView keeps the result
 * and opens the view; the next button ends the battle and asks to enter the prepare area again. If
 * that succeeds the area is shown, otherwise the player goes back to the main city.
 */
#include "guild/matchday/GCompBattleResultLogic.h"

#include "battle/BattleEnums.h"
#include "battle/hud/HurtInfoView.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/matchday/GCompBattleResultView.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "maincity/MainCityOpenWindow.h"
#include "ui/UIManager.h"

void GCompBattleResultLogic::ShowView(GCompBattleResult result)
{
    SCRIPT_OVERRIDE("GCompBattleResultLogic", "ShowView", result);
    m_battleResult = result;
    UIManager::Instance().ShowView<GCompBattleResultView>();
}

void GCompBattleResultLogic::WhenNextBtnClick()
{
    // Only matches that aren't personal wait for a result. The flag is set before the battle ends
    // and the request goes out, so that it already holds when either is handled.
    if (GCompMatchingMgr::Instance().MatchingType != GCompMatchingType::PersonalMatch)
    {
        GCompMatchingMgr::Instance().WaitingResult = true;
    }
    UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
    GroupPrepareLogic::Instance().SendEnterPrepareArea(
        [] { GroupPrepareLogic::Instance().Show(); },
        []
        {
            // Or his next visit would begin with this fight's screens.
            GCompMatchingMgr::Instance().WaitingResult = false;
            GroupPrepareLogic::Instance().SendLeavePrepareArea(); // where he still is for the others
            MainCityOpenWindow::BackMainSceenNoRecoverView(GCompMainLogic::BackFromPrepareScene);
        });
}

void GCompBattleResultLogic::DefaultHurtValueCallback()
{
    HurtInfoLogic::ShowView();
}
