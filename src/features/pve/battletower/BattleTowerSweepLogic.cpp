/*
 * Counts down sweeps and bosses on the client, by changing the times inside the stored server
 * replies once a second. CheckCountDown compares that data with the state here and starts or stops
 * the loop; CountdownLoopFun does the work of one tick and then tells its listeners. When a sweep
 * runs out, SignalSweepEnd schedules a short wait, after which the server is told and the main and
 * luck data are fetched anew. FollowData has to be called before changes of the data start the
 * loop by themselves.
 */
#include "pve/battletower/BattleTowerSweepLogic.h"

#include "core/GameDebug.h"
#include "core/PSingleton.h"
#include "functional/RealTimeCounter.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/battletower/BossInfoMsgExt.h"
#include "pve/battletower/NetMsg_BattleTower.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <utility>

using MultiTasks::RealTimeCounter;
using namespace BattleTowerServer;
using Tower = BattleTowerDataMgr;

namespace
{

/// Until the logout.
struct SweepState
{
    FRP::EventStream<FP::Dummy> countdownEvt; // after each second
    RemovalActions cancelCheckCountDown;
    RemovalActions cancelTimeCnt; // the loop that counts
    // Keeps CheckCountDown, which may run many times during one count, from subscribing a second
    // loop.
    bool isCounting = false;
    // Set by each tick that still finds sweep time. Whoever exchanges it for false signals the
    // end, so the tick and CheckCountDown don't both signal the same sweep.
    bool isSweepStart = false;
    // Drops a report that is scheduled but not yet sent.
    RemovalActions cancelSweepEnd;
};

SweepState& Sweep()
{
    return DefaultSingletonPool::Get<SweepState>();
}

/// One second less for the sweep; true when none runs.
bool IsSweepOver()
{
    OpenMainViewRspMsg* const view = Tower::battleTowerData().server.mainView.get();
    if (!view)
    {
        return false;
    }
    SweepState& state = Sweep();
    // The tick that brings the total to 0 still returns false; the end is noticed here one tick
    // later, unless CheckCountDown saw it first.
    if (view->sweeplefttotaltime() < 1)
    {
        if (std::exchange(state.isSweepStart, false))
        {
            BattleTowerSweepLogic::SignalSweepEnd();
        }
        return true;
    }
    state.isSweepStart = true;
    view->set_sweeplefttotaltime(view->sweeplefttotaltime() - 1);
    if (view->sweepfloorlefttime() > 0)
    {
        view->set_sweepfloorlefttime(view->sweepfloorlefttime() - 1);
    }
    // The floor is done but the sweep isn't: with 61 seconds in total and 1 for floor 4, the tick
    // leaves 60 and 0, so floor 5 begins with the full time per floor. At a total of 0 the floor
    // stays, since no other follows.
    if (view->sweepfloorlefttime() == 0 && view->sweeplefttotaltime() > 0)
    {
        view->set_sweepfloor(view->sweepfloor() + 1);
        view->set_sweepfloorlefttime(Tower::battleTowerData().server.sweepTimePerFloor());
    }
    return false;
}

void StopCounting()
{
    SweepState& state = Sweep();
    // Without this CheckCountDown would take the loop for running and not start it for the next
    // sweep or boss.
    state.isCounting = false;
    state.cancelTimeCnt.Run();
}

void ReportSweepEnd()
{
    const auto isShown = [] { return UIManager::Instance().IsOnShowing(ViewID::BattleTowerMainView); };
    NetMsg_BattleTower::SweepEnd(
        [isShown]
        {
            Sweep().isSweepStart = false;
            // The answer may come after the window was closed, so this is asked when it arrives
            // and not when the request is sent.
            if (isShown())
            {
                BattleTowerMainViewLogic::CheckAllRewards();
            }
            // The local count is an estimate; the server's own figures replace it now.
            NetMsg_BattleTower::ReqMainViewData();
            NetMsg_BattleTower::ReqLuckViewData();
        },
        [isShown](ERequestType type, int32_t code, const std::string& text)
        {
            if (isShown())
            {
                BattleTowerMainViewLogic::HandleLogicError(type, code, text);
            }
        });
}

} // namespace

FRP::IEventStream<FP::Dummy> BattleTowerSweepLogic::countdownEvt()
{
    return Sweep().countdownEvt;
}

bool BattleTowerSweepLogic::isSweepStart()
{
    return Sweep().isSweepStart;
}

void BattleTowerSweepLogic::FollowData()
{
    // Ends the earlier subscription, so that a second call doesn't make CheckCountDown run twice
    // for each change.
    Sweep().cancelCheckCountDown.Run();
    Sweep().cancelCheckCountDown += Tower::Instance().DataStream().SubscribeAndFire(CheckCountDown);
}

void BattleTowerSweepLogic::RaidLogic()
{
    const auto* const view = Tower::battleTowerData().OpenMainViewRspMsg_();
    if (!view || view->highestfloor() == 0)
    {
        return UIMsgTips::Show(TextKey::NoFloorPassedToSweep);
    }
    if (view->sweeplefttotaltime() > 0)
    {
        return UIMsgTips::Show(TextKey::SweepIsRunning);
    }
    // The sweep goes on after the last floor swept. With sweepfloor 4 and highestfloor 10 it
    // starts at 5; with 10 and 10 it would start at 11, so there is nothing left to sweep.
    const int32_t floor = std::max(view->sweepfloor() + 1, 1);
    if (view->highestfloor() < floor)
    {
        return UIMsgTips::Show(view->leftresettimes() < 1 ? TextKey::NoFloorToSweep : TextKey::SweptToTheTop);
    }
    const auto onFailed = [floor](ERequestType type, int32_t code, const std::string& text)
    {
        const auto* const mainView = Tower::battleTowerData().OpenMainViewRspMsg_();
        GameDebug::LogWithFormat(engine::LogKind::Error, "start Floor={0},current floor={1}", floor,
                                 mainView ? mainView->sweepfloor() : 0);
        BattleTowerMainViewLogic::HandleLogicError(type, code, text);
        // A refusal may mean that the client's floor is out of date, so the main data is fetched
        // again.
        NetMsg_BattleTower::ReqMainViewData();
    };
    NetMsg_BattleTower::SweepStart(floor, {}, onFailed);
}

void BattleTowerSweepLogic::CheckCountDown()
{
    SweepState& state = Sweep();
    const auto* const view = Tower::battleTowerData().OpenMainViewRspMsg_();
    const bool isSweeping = view && view->sweeplefttotaltime() > 0;
    // The new data shows no sweep although one was being counted, so it has ended between two
    // ticks.
    if (!isSweeping && std::exchange(state.isSweepStart, false))
    {
        SignalSweepEnd();
    }
    // Bosses alone keep the loop alive, even when no sweep runs.
    if (!view || (!isSweeping && Tower::battleTowerData().AllBossInfoMsgCount() < 1))
    {
        GameDebug::Log("CheckCountDown cancel!");
        StopCounting();
    }
    else if (!state.isCounting)
    {
        constexpr int32_t second = 1000;
        state.isCounting = true;
        state.cancelTimeCnt += RealTimeCounter::Subscribe(CountdownLoopFun, second);
        GameDebug::Log("CheckCountDown start CountdownLoopFun");
    }
}

void BattleTowerSweepLogic::CountdownLoopFun()
{
    const bool isSweepOver = IsSweepOver();
    BattleTowerData::ServerState& server = Tower::battleTowerData().server;
    const int32_t bosses = Tower::battleTowerData().AllBossInfoMsgCount();
    const auto isDone = [](const auto& reply)
    { return BossInfoMsgExt::UpdateBossListRemainTime(reply ? reply->mutable_bossinfomsg() : nullptr); };
    // Each result gets its own variable because the call also counts its list down. Called inside
    // the && below, the later lists would be skipped as soon as an earlier one still had bosses.
    const bool isMainDone = isDone(server.mainView);
    const bool isFightDone = isDone(server.challengeEnd.message);
    const bool isSweepDone = isDone(server.sweepStart);
    // Listeners to the data hear of it when bosses have dropped out, not on every second; for the
    // seconds there is countdownEvt.
    if (Tower::battleTowerData().AllBossInfoMsgCount() < bosses)
    {
        Tower::Instance().FireData();
    }
    if (isSweepOver && isMainDone && isFightDone && isSweepDone)
    {
        StopCounting();
    }
    Sweep().countdownEvt.Fire({});
}

void BattleTowerSweepLogic::SignalSweepEnd()
{
    constexpr float moment = 0.3f;
    if (Tower::battleTowerData().OpenMainViewRspMsg_())
    {
        // A report still waiting is replaced, so several signals in quick succession lead to one
        // request.
        Sweep().cancelSweepEnd.Run();
        Sweep().cancelSweepEnd += RealTimeCounter::Schedule(ReportSweepEnd, moment);
    }
}

void BattleTowerSweepLogic::BackgroudCheckSweep()
{
    if (!Tower::battleTowerData().OpenMainViewRspMsg_())
    {
        // CheckCountDown is the success callback, which runs after the reply has been stored, so
        // it finds the main view.
        NetMsg_BattleTower::ReqMainViewData(CheckCountDown);
    }
}
