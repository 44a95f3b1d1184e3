/*
 * Carries out the plot steps that act on the battle: they hide and show its units, screen and
 * camera, give it orders, bring in the assist view, start a guide or end the plot. AddBattleSteps
 * binds the handlers to their action types. Each handler returns true, so none of these steps
 * holds the plot up, and whatever they set going runs beside the steps that follow. They keep no
 * state of their own, but call the battle, its screen and the guides directly or raise events for
 * listeners to act on.
 */
#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattlePlotUtil.h"
#include "battle/flow/StageControl.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/PlayerMgr.h"
#include "core/GameDebug.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Scene.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "story/PlotEventContainer.h"
#include "story/PlotPlayMgr.h"
#include "story/assist/AssistEnterLogic.h"
#include "story/assist/PlotSupport.h"
#include "story/steps/PlotSteps.h"
#include "util/Numbers.h"

using BattleEnums::eBattleStatus;

namespace
{

// --- showing and hiding it

bool PlotHideBattleUIHandler(const PlotCfg&)
{
    UIBattleMgr::Instance().HideBattleUIView(false);
    return true;
}

// Hides the units and then the screen, by way of the handler that also serves the HideBattleUI
// step. The battle's camera isn't touched.
bool PlotHideBattleHandler(const PlotCfg& step)
{
    Battle::Current().units.HideAllUnitsFroPlot();
    return PlotHideBattleUIHandler(step);
}

void EnableBattleCamera()
{
    // There may be no battle camera, and then nothing is switched on.
    if (engine::Camera* const camera = PlotPlayMgr::Instance().BattleCamera())
    {
        camera->SetEnabled(true);
    }
}

// The camera is switched on before the event goes out, so that it is ready for whoever shows the
// battle and its UI in answer.
bool PlotShowBattleHandler(const PlotCfg&)
{
    EnableBattleCamera();
    UIEventMgr::Raise(PlotPlayMgrEnum::ShowBattleAndUI);
    return true;
}

// Shows the units directly and raises no ShowBattleAndUI, so a battle screen hidden by an earlier
// step isn't asked to come back.
bool PlotShowOnlyBattle(const PlotCfg&)
{
    EnableBattleCamera();
    Battle::Current().units.ShowAllUnitsFroPlot();
    return true;
}

// --- orders

eBattleStatus StatusOf(eBattleResult result)
{
    // Only a loss and a timeout are told apart; a step with any other result is settled as a win.
    switch (result)
    {
    case eBattleResult::Lose:
        return eBattleStatus::Lose;
    case eBattleResult::TimesUp:
        return eBattleStatus::TimesUp;
    default:
        return eBattleStatus::Win;
    }
}

// The screen is hidden first and switched last, so the change of stage happens between the two.
// Stage and camera are given the same copy and round, and have to stay in agreement.
void SwitchCamera()
{
    Battle& battle = Battle::Current();
    UIBattleMgr& screen = UIBattleMgr::Instance();
    screen.HideBattleUIView(false);
    StageControl::ChangeStageConfig(battle, battle.info.CopyID, battle.info.CurrentRound);
    StageControl::ChangeStageCamera(battle.info.CopyID, battle.info.CurrentRound);
    screen.SwitchUI();
}

bool PlotBattleOrderHandler(const PlotCfg& step)
{
    const int32_t modelId = ParseInt(step.modelId);
    // An assist hero is named by id and mark: "1001" and "2" make "1001_2". The step that sends
    // him out must carry the same two values as the one that brought him in, or it names somebody
    // else.
    const std::string assistHero = step.modelId + "_" + step.modelMark;
    switch (step.battleOrder)
    {
    case eBattleOrder::EnergyFull:
        BattlePlotUtil::FullCharacterEnergy(modelId, step.modelCamp);
        break;
    case eBattleOrder::MagicFull:
        BattlePlotUtil::FullMagicEnergy();
        break;
    case eBattleOrder::PlaySkill:
        BattlePlotUtil::ForceDoSkill(modelId, step.skillName, step.modelCamp);
        break;
    case eBattleOrder::SwitchCamera:
        SwitchCamera();
        break;
    case eBattleOrder::AssistHeroIn:
        PlotSupport::CreateRoleAssistInFighting(assistHero);
        break;
    case eBattleOrder::AssistHeroOut:
        PlotSupport::AssistHeroEnd(assistHero);
        break;
    case eBattleOrder::None_Skip:
        UIEventMgr::Raise(PlotSignal::None_Skip);
        break;
    case eBattleOrder::ShowBattleCalcView:
        // The signal for the battle camera goes out before the settlement is asked for. Keep this
        // order, as the settlement comes with a view of its own.
        UIEventMgr::Raise(PlotSignal::None_Recovery_Battle_Camera);
        UIEventMgr::Raise(eBattleStatus::ImmedSettle, StatusOf(step.result));
        break;
    case eBattleOrder::AssistEnterAnimation:
        break;
    }
    return true;
}

bool PlotAssistEnterHandler(const PlotCfg& step)
{
    // The view is given the whole step, and the plot goes on without waiting for it to close.
    AssistEnterLogic::ShowView(step);
    return true;
}

// --- the guide

bool PlotTriggleGuideHandler(const PlotCfg& step)
{
    PlotPlayMgr& player = PlotPlayMgr::Instance();
    GameDebug::LogWithFormat(engine::LogKind::Information, "剧情为：{}触发了<{}>引导!!!!!!!!!!!!!!!",
                             player.CurrentPlot(), step.guideId);
    // Noted before the guide is checked, so the step counts as reached even if its guide can't
    // run.
    player.UpdateGuideTrigger(step.stepId);
    GuidanceMgr& guides = GuidanceMgr::Instance();
    // The guides are resumed and the play data is updated before the check below, so that it
    // judges by the present state.
    guides.Resume();
    AllPlayData::Update();
    // A guide that isn't ready leaves only a line in the log. The game isn't paused then, or it
    // would stand still with no guide on the screen.
    if (!guides.isActionsReadyToRun(step.guideId))
    {
        GameDebug::LogWithFormat(engine::LogKind::Information, "剧情触发引导失败，引导actionsID={}", step.guideId);
    }
    else if (!step.noneStopGame && engine::Scene::ActiveName() != SceneType::MainCity)
    {
        // Pausing is for battles: it is left out in the main city and for steps that ask not to
        // stop the game.
        UIBattleMgr::Instance().PauseGame();
    }
    return true;
}

bool PlotEndPlotHandler(const PlotCfg&)
{
    PlotPlayMgr::Instance().ForceEndPlot();
    return true;
}

} // namespace

void PlotSteps::AddBattleSteps(PlotEventContainer& steps)
{
    steps.AddCommond(eActionType::HideBattle, PlotHideBattleHandler);
    steps.AddCommond(eActionType::HideBattleUI, PlotHideBattleUIHandler);
    steps.AddCommond(eActionType::TriggleGuide, PlotTriggleGuideHandler);
    steps.AddCommond(eActionType::BattleOrder, PlotBattleOrderHandler);
    steps.AddCommond(eActionType::AssistEnter, PlotAssistEnterHandler);
    steps.AddCommond(eActionType::ShowBattle, PlotShowBattleHandler);
    // Shares the handler of ShowBattle, so this step too switches the camera on and asks for both
    // the battle and its UI.
    steps.AddCommond(eActionType::ShowBattleUI, PlotShowBattleHandler);
    steps.AddCommond(eActionType::EndPlot, PlotEndPlotHandler);
    steps.AddCommond(eActionType::ShowOnlyBattle, PlotShowOnlyBattle);
}
