/*
 * Leads a series from its start to its last result. ReqArenaFightStart clears the old results and
 * enters the first battle; BattleFinishHandler records each outcome and shows it, and when the
 * player leaves that window, BattleFinish either enters the next battle or returns to the city.
 * The number of recorded results is the only counter: it picks the teams and decides when the
 * series is over. A refusal by the server or a missing enemy ends in BreakOffSeries.
 */
#include "battle/BattleEnums.h"
#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameDebug.h"
#include "core/SceneHelper.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "maincity/MainCityOpenWindow.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattleHeros.h"
#include "peakarena/PeakArenaLogic.h"
#include "peakarena/PeakResultLose.h"
#include "peakarena/UIPeakResultWin.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "tables/PeakArena/PeakArenaTables.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

using CONFIG_PeakArena::PeakArenaCloseCfg;

namespace
{

/// The series can't go on. Before its first battle the player still stands in the main city.
void BreakOffSeries()
{
    const auto tell = [] { UIMsgTips::Show(TextKey::ArenaActionFailed); };
    PeakArenaDataMgr::Data().SetCurEnemy(nullptr);
    // On the way back from a battle the tip is handed along, so that it appears in the city and
    // not in the scene that is being left.
    SceneHelper::IsInMainScene() ? tell() : MainCityOpenWindow::BackMainSceen(tell);
}

void WhenRefused(int32_t, int32_t, const std::string&)
{
    BreakOffSeries();
}

/// The player has seen the result.
void BattleFinish()
{
    // A win and a loss leave the series open, so the server is asked to go on; two wins or two
    // losses lead home.
    if (PeakArenaDataMgr::Data().IsFinal())
    {
        return MainCityOpenWindow::BackMainSceen({});
    }
    const auto goOn = []
    {
        UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
        PeakArenaLogic::EnterBattle();
    };
    NetMsg_PeakArena::ReqContinueBattle(goOn, WhenRefused);
}

template <class ResultView>
void InitResultView(ResultView& view)
{
    view.OnClose.Subscribe(BattleFinish);
    view.OnnextBtnClick.Subscribe(
        []
        {
            ResultView::Close();
            BattleFinish();
        });
}

void ShowWinView()
{
    UIPeakResultWin::Show(PeakArenaDataMgr::DataUpdator(), InitResultView<UIPeakResultWin>);
}

void ShowLoseView()
{
    const auto init = [](PeakResultLose& view)
    {
        InitResultView(view);
        // The list holds copies of the four events, so this works because a copy shares its
        // subscribers with the event in the window.
        for (const auto& wayUp :
             {view.OnequipBtnClick, view.OnmagicBtnClick, view.OnskillBtnClick, view.OnstarBtnClick})
        {
            wayUp.Subscribe(
                []
                {
                    UIMsgTips::Show(CONFIG_chineseString::ChineseString::GetWithDefault(
                        "PEAK_LOSE_UPGRADE_TIP", Text(TextKey::GetStrongerInCity)));
                });
        }
    };
    PeakResultLose::Show(PeakArenaDataMgr::DataUpdator(), init);
}

void ShowBattleResult(bool isWon)
{
    isWon ? ShowWinView() : ShowLoseView();
}

} // namespace

void PeakArenaLogic::ReqArenaFightStart(std::function<void()> beforeBattle)
{
    if (!PeakArenaDataMgr::Data().curEnemy())
    {
        GameDebug::Log("has not enemy");
        return;
    }
    if (PeakArenaCloseCfg::isCloseTime())
    {
        UIMsgTips::Show(PeakArenaCloseCfg::CloseTip());
        return beforeBattle();
    }
    const auto whenRefused = [beforeBattle](int32_t, int32_t, const std::string&)
    {
        // The lineup closes before the tip about the failure appears.
        beforeBattle();
        BreakOffSeries();
    };
    NetMsg_PeakArena::ReqFightStart(
        [beforeBattle]
        {
            beforeBattle();
            PeakArenaData& data = PeakArenaDataMgr::Data();
            // The enemy may have been dropped while the request was under way, for instance by
            // Clear when the main window closed.
            if (!data.curEnemy())
            {
                return;
            }
            // EnterBattle takes its team index from the number of results, so an old result left
            // here would begin the series with the second team.
            data.resultList.clear();
            data.lastPlaceUp = 0;
            PeakArenaBattleHeros::Instance().ClearData();
            PeakArenaBattleHeros::Instance().SetBattleData(data.peakArenaInfo, *data.curEnemy());
            EnterBattle();
        },
        whenRefused);
}

void PeakArenaLogic::EnterBattle()
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(CopyCfgHelper::PEAK_ARENA);
    if (!level) // a box has said so
    {
        return BreakOffSeries();
    }
    const auto& data = PeakArenaDataMgr::SharedData();
    // Both sides send the same index: "0" in the first battle, "1" in the second. Thus the teams
    // meet in their order.
    const std::string team = std::to_string(data->BattleCount());
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(level->levelID);
    parameters.set_enemyuserid(data->curEnemy()->info->userid());
    parameters.set_postypekey(team);
    parameters.set_postypekeyofenemy(team);

    BattleDataMgr& battle = BattleDataMgr::Instance();
    battle.SetBattleItem({});
    battle.SetPeakArenaBattleViewData(data);
    battle.RequestEnterBattle(*level, GameSceneType::MainCity, parameters, {}, BreakOffSeries);
}

void PeakArenaLogic::BattleFinishHandler(bool isWon, int32_t remainTime)
{
    SCRIPT_OVERRIDE("PeakArenaLogic", "BattleFinishHandler", isWon, remainTime);
    PeakArenaBattleHeros::Instance().SetPeakArenaBattleHurt();
    // The result must be recorded before IsFinal is asked. After win, loss, win the third entry
    // brings the second win and decides the series.
    PeakArenaDataMgr::updateBattleDataByResult(isWon);
    PeakArenaData& data = PeakArenaDataMgr::Data();
    data.battleRemainTime = remainTime;
    if (!data.curEnemy())
    {
        return BreakOffSeries(); // nobody is left in a battle that is over
    }
    if (!data.IsFinal())
    {
        return ShowBattleResult(isWon);
    }
    const auto showResult = [isWon]
    {
        ShowBattleResult(isWon);
        // The enemy goes only after the result window has been opened with data that still name
        // him. BattleFinish needs only the results.
        PeakArenaDataMgr::Data().SetCurEnemy(nullptr);
    };
    // The battle that decides a series is won by the winner of the whole, so isWon is also the
    // outcome of the series.
    NetMsg_PeakArena::SendPeakArenaFightFinish(isWon, showResult, WhenRefused);
}
