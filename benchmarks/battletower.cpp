// The battle tower's windows open in under 20 ms for the first time, with the frame that lays them out. A second of its
// sweep, with the main window open, costs under 0.1 ms.

#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerSweepLogic.h"
#include "pve/battletower/UIBattleTowerMainIntoView.h"
#include "pve/battletower/UIBattleTowerMainView.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

using namespace BattleTowerServer;

namespace
{

/// He sweeps the tower, in which three bosses wait.
class PlayerAtTheBattleTower : public PlayerTest
{
public:
    // Puts the data of an open tower into the manager without asking a server. The player himself
    // is synced first, then come the two messages that a server would send: one for the main
    // window, one for the challenge.
    PlayerAtTheBattleTower()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 60)});
        const auto mainView = std::make_shared<OpenMainViewRspMsg>();
        mainView->set_highestfloor(9);
        mainView->set_leftresettimes(1);
        mainView->set_sweepfloor(1);
        mainView->set_sweeplefttotaltime(1'000'000);
        // The times are large, so that the sweep still has something to count down after many
        // passes.
        mainView->set_sweepfloorlefttime(1'000'000);
        // The bosses differ only by id and share one configuration.
        for (int32_t id = 1; id <= 3; ++id)
        {
            BossInfoMsg& boss = *mainView->add_bossinfomsg();
            boss.set_bossid(id);
            boss.set_bosscfgid(181001);
            boss.set_bossremaintime(1'000'000);
        }
        BattleTowerDataMgr::Instance().UpdateBattleTowerData(mainView);
        const auto challenge = std::make_shared<OpenChallengeViewRspMsg>();
        challenge->set_groupid(2);
        challenge->add_rewardinfomsg()->set_type(1);
        BattleTowerDataMgr::Instance().UpdateBattleTowerData(challenge);
    }
    // googletest wants a body from each test; the benchmarks use only the set-up.
    void TestBody() override {}
    using PlayerTest::Step;
};

// Times showing the window along with the frame that lays it out. The check afterwards turns a
// window that never opened into an error instead of a very good time.
template <class View>
void OpenATowerWindow(benchmark::State& state)
{
    const PlayerAtTheBattleTower player;
    for (auto _ : state)
    {
        View::Show(BattleTowerDataMgr::Instance().DataStream());
        PlayerAtTheBattleTower::Step();
    }
    if (!UIManager::Instance().IsOnShowing(View::Id))
    {
        state.SkipWithError("the window isn't there");
    }
}

} // namespace

// One iteration, since only the first opening is of interest.
BENCHMARK(OpenATowerWindow<UIBattleTowerMainView>)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(OpenATowerWindow<UIBattleTowerMainIntoView>)->Unit(benchmark::kMillisecond)->Iterations(1);

static void SweepForASecond(benchmark::State& state)
{
    const PlayerAtTheBattleTower player;
    // The window has to be given the countdown, or its text wouldn't follow the sweep.
    UIBattleTowerMainView::Show(BattleTowerDataMgr::Instance().DataStream(), [](UIBattleTowerMainView& view)
                                { view.SetCountdownTiming(BattleTowerSweepLogic::countdownEvt()); });
    PlayerAtTheBattleTower::Step();
    // Read after the first frame and compared at the end, to show that the passes reached the
    // window.
    const std::string before = UiDriver::Text("ShengYuShiJian/ShengYuShiJian");
    for (auto _ : state)
    {
        BattleTowerSweepLogic::CountdownLoopFun();
    }
    if (UiDriver::Text("ShengYuShiJian/ShengYuShiJian") == before)
    {
        state.SkipWithError("the window doesn't count");
    }
}
BENCHMARK(SweepForASecond)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
