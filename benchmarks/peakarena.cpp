// 50 records of the peak arena open in under 20 ms, with the frame that lays them out. After 20 series the client holds
// as many objects as after the second.

#include "ManyTimes.h"
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "peakarena/EmbattleLogic.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "peakarena/PeakArenaBattlefieldView.h"
#include "peakarena/PeakArenaData.h"
#include "peakarena/PeakArenaLogic.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>

namespace
{

/// He has taken part in 50 series.
class PlayerWithRecords : public PlayerTest
{
public:
    // Puts the records straight into the logic's singleton, so that the benchmark can open the
    // window without asking a server. They must be there before ShowView.
    PlayerWithRecords()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 60)});
        PeakArenaBattlefieldLogic::List records;
        for (uint32_t id = 1; id <= 50; ++id)
        {
            const auto record = std::make_shared<PeakArenaService::ArenaRecord>();
            record->set_userid(std::to_string(id));
            record->set_name("对手");
            record->set_recordid(id);
            record->set_headimage("head_1_1");
            record->set_placeup(3);
            record->set_viplv(5);
            records.push_back(record);
        }
        PeakArenaBattlefieldLogic::Instance().SetViewData(std::move(records));
    }
    // GoogleTest leaves TestBody abstract. The empty one allows an object of this fixture to be
    // made outside a test.
    void TestBody() override {}
    using PlayerTest::Step;
};

class Challenger : public Tapping<>
{
public:
    Challenger() { ShowMainScreen(); }

    /// On a day of its own, from the main window and back to it. He doesn't wait for the end of the battles.
    void WinASeries()
    {
        AtServer([](LocalServer::Player& player) { player.world.clock.Set(player.world.clock.Now() + Day); });
        PeakArenaLogic::ShowPeakArenaView();
        Tap("UI_PeakArena/offset/Left/Btn_Challenge");
        Tap("UI_PeakArenaEnemys/offset/group/Enemy1/Btn_Challenge");
        Await("UI_PeakEmbattle");
        // The shared pointer keeps the old battle alive. A new one thus can't get the same
        // address, and comparing the pointers below is enough to tell them apart.
        std::shared_ptr<const Battle> last = Battle::Current().shared_from_this();
        PeakArenaLogic::ReqArenaFightStart(EmbattleLogic::CloseView);
        for (int32_t battle = 1; battle <= PeakArenaData::WinCondition; ++battle)
        {
            // Both conditions are needed: Current may already be the new battle while its units
            // are still missing, and the result should come only when there are fighters.
            StepUntil([&last]
                      { return last.get() != &Battle::Current() && !Battle::Current().units.GetPlayerList().empty(); },
                      Frame);
            StepFor(2);
            // Moved on before the result is given, so that the next round waits for the battle
            // after this one.
            last = Battle::Current().shared_from_this();
            BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win,
                                                                true);
            // Leaves the result of this battle. After the last win the way leads back to the
            // arena's window, which is awaited below.
            Tap("UI_PeakResultWin/offset/Win/ToIndex");
        }
        Await("UI_PeakArena");
        StepFor(1);
    }

private:
    // In milliseconds, as the server's clock counts: 86,400,000. Twenty series move that clock on
    // by twenty days.
    static constexpr int64_t Day = 24 * 3600 * 1000;
};

} // namespace

static void OpenPeakArenaRecords(benchmark::State& state)
{
    const PlayerWithRecords player;
    for (auto _ : state)
    {
        UIManager::Instance().ShowView<PeakArenaBattlefieldView>();
        PlayerWithRecords::Step();
    }
    // Checked after the timing. A window that failed to open would otherwise pass for a very fast
    // one.
    if (!UIManager::Instance().IsOnShowing(PeakArenaBattlefieldView::Id))
    {
        state.SkipWithError("the window isn't there");
    }
}
// One iteration, because the window stays open afterwards, and a second pass would no longer
// measure the first opening.
BENCHMARK(OpenPeakArenaRecords)->Unit(benchmark::kMillisecond)->Iterations(1);

static void WinTwentySeries(benchmark::State& state)
{
    Challenger player;
    // The player is made before the count starts, so the main window and the sign-in aren't part
    // of what the series are charged with.
    DoManyTimes(state, 20, [&player] { player.WinASeries(); });
}
BENCHMARK(WinTwentySeries)->Unit(benchmark::kSecond)->Iterations(1);

BENCHMARK_MAIN();
