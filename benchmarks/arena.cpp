// The arena opens in under 30 ms when its models were shown before, and its log with 50 fights in under 20 ms, both
// with the frame that lays them out.

#include "arena/ArenaMgr.h"
#include "arena/UIArena.h"
#include "arena/UIArenaRecord.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "support/ServerTest.h"

#include <benchmark/benchmark.h>

namespace
{

class Challenger : public ServerTest
{
public:
    // Enters by way of the main screen and waits until the arena's view is showing, then half a
    // second more. The models have thus been shown once before OpenTheArena destroys the view and
    // measures a new opening.
    Challenger()
    {
        ShowMainScreen();
        ArenaMgr::Instance().EnterArenaMainView();
        StepUntil([] { return Views().IsOnShowing(UIArena::Id); });
        StepFor(0.5f);
    }
    void TestBody() override {}
    using ServerTest::Step;
    using ServerTest::Views;
};

// Record ids run from 1 to count. Wins alternate, starting with a win, and vip goes 1, 2, 0, so
// rows of different looks are mixed.
Arena::RecordList Fights(int32_t count)
{
    Arena::RecordList fights;
    for (int32_t i = 1; i <= count; ++i)
    {
        ArenaService::ArenaRecord& fight = fights.emplace_back();
        fight.set_recordid(i);
        fight.set_userid("u" + std::to_string(i));
        fight.set_name("乙");
        fight.set_headimage("head_1_0");
        fight.set_vip(i % 3);
        fight.set_win(i % 2);
    }
    return fights;
}

} // namespace

static void OpenTheArena(benchmark::State& state)
{
    const Challenger player;
    for (auto _ : state)
    {
        state.PauseTiming();
        Challenger::Views().DestroyView(UIArena::Id);
        // Lets the destroyed view go in a frame that isn't measured.
        Challenger::Step();
        state.ResumeTiming();
        Challenger::Views().ShowView<UIArena>();
        Challenger::Step();
    }
    // An arena without rivals would open faster and spoil the number, so the third one has to be
    // there.
    if (!UiDriver::IsShown("UI_Arena/TiaoZhan/3"))
    {
        state.SkipWithError("there are no enemies");
    }
}
BENCHMARK(OpenTheArena)->Unit(benchmark::kMillisecond);

static void OpenTheLog(benchmark::State& state)
{
    const Challenger player;
    // Made once before the loop, so that building the records isn't part of the time.
    const Arena::RecordList fights = Fights(50);
    for (auto _ : state)
    {
        state.PauseTiming();
        Challenger::Views().DestroyView(UIArenaRecord::Id);
        Challenger::Step();
        state.ResumeTiming();
        UIArenaRecord::ShowView(fights);
        Challenger::Step();
    }
}
BENCHMARK(OpenTheLog)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
