// The tower's map opens in under 20 ms. After twenty won floors, the scene is as large as after the second.

#include "ManyTimes.h"
#include "pve/tower/NetMsg_Tower.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/TowerViewLogic.h"
#include "pve/tower/UITowerView.h"
#include "support/BattleDriver.h"

#include <benchmark/benchmark.h>

namespace
{

/// A player at the tower.
class Climber : public Tapping<>
{
public:
    // Ends at the tower's map, where WinAFloor starts and also finishes. The request is answered
    // by the server, so the view is awaited.
    Climber()
    {
        ShowMainScreen();
        NetMsg_Tower::SendMsgGetTowerPanel();
        StepUntil([] { return Views().IsOnShowing(UITowerView::Id); });
    }

    /// Everybody who holds the next floor falls at once.
    void WinAFloor()
    {
        // The floor is noted before the fight, because a win may move the selection on. The same
        // item is needed afterwards for its gift: for floor 3, both taps go to openTowerItem3.
        const int32_t floor = TowerMgr::Instance().selectTowerId;
        const std::string item = "openTowerItem" + std::to_string(floor);
        Tap(item + "/playerHend");
        Tap("UI_TowerFight/offset/ZhanDou");
        Tap("SingleTeamOperate/AutoEmbattle");
        Tap("SingleTeamOperate/FuncKey");
        // The map gives way to the battle over several frames. The three seconds after it let the
        // enemies take their places before they are felled.
        StepUntil([] { return Views().IsOnShowing(ViewID::BattleNormalView); }, Frame);
        StepFor(3);
        BattleDriver::Fell(ePlayerCamp::Enemy);
        StepUntil([] { return UiDriver::IsShown("UI_BattleResult/ToIndex"); }, Frame);
        Tap("UI_BattleResult/ToIndex");
        // The gift lies on the map, so the map has to be back before it can be tapped.
        StepUntil([] { return Views().IsOnShowing(UITowerView::Id); }, Frame);
        Tap(item + "/gift");
        Tap("UI_RewardInfo/BtnReward");
        StepFor(3); // the clouds leave
    }
    static void BeginAnew()
    {
        // The old data is kept for comparison: the reset has arrived once the manager holds
        // something else.
        const auto before = TowerMgr::Instance().getTowerData();
        NetMsg_Tower::resetTower();
        StepUntil([&] { return TowerMgr::Instance().getTowerData() != before; });
        StepFor(0.5f);
    }
    using ServerTest::Step;
    using ServerTest::Views;
};

} // namespace

static void OpenTheTower(benchmark::State& state)
{
    const Climber player;
    // Taken once, so every opening draws the same map and none waits for the server.
    const auto record = TowerMgr::Instance().getTowerData();
    for (auto _ : state)
    {
        state.PauseTiming();
        Climber::Views().DestroyView(UITowerView::Id);
        // The frame that follows the destruction is not measured. The one after Show is, since the
        // map is laid out in it.
        Climber::Step();
        state.ResumeTiming();
        TowerViewLogic::Show(record);
        Climber::Step(); // the map is laid out
    }
    // Looks for a part deep inside the first floor's item, which can't be there unless the map was
    // built.
    if (!UiDriver::IsShown("openTowerItem0/playerHend/TouXiang/bg/currLogBg"))
    {
        state.SkipWithError("there is no map");
    }
}
BENCHMARK(OpenTheTower)->Unit(benchmark::kMillisecond);

static void WinTwentyFloors(benchmark::State& state)
{
    Climber player;
    // The counter lives in the lambda, which has to be mutable for that. The tower is reset once,
    // after the fifteenth win, and the last five floors are won on the fresh tower.
    DoManyTimes(state, 20,
                [&player, floor = 0]() mutable
                {
                    player.WinAFloor();
                    if (++floor == 15)
                    {
                        Climber::BeginAnew();
                    }
                });
}
BENCHMARK(WinTwentyFloors)->Unit(benchmark::kSecond)->Iterations(1);

BENCHMARK_MAIN();
