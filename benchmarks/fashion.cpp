// The fashion window: trying on a fashion takes under 5 ms; a frame of the idle screen under 2 ms without drawing and
// under 15 ms with it.

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/render/Display.h"
#include "fashion/FashionLogic.h"
#include "fashion/FashionMgr.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "support/ServerTest.h"

#include <benchmark/benchmark.h>

namespace
{

// Comes up with the fashion window open and its data loaded, so that the benchmarks below start
// from a settled screen.
class FashionFan : public ServerTest
{
public:
    FashionFan()
    {
        UIEventMgr::Raise(GameMainEvent::OnLogin);
        // The data arrive some time after the login event. Both the renewal table and the list of
        // fashions have to be there before the window opens.
        StepUntil([] { return FashionMgr::FashionData::BuyRenewCfg() && !FashionMgr::FashData().allFashList.empty(); });
        FashionLogic::ShowFashionView();
        StepFor(1);
    }
    void TestBody() override {}
    using ServerTest::Step;
};

} // namespace

static void TryOn(benchmark::State& state)
{
    const FashionFan player;
    bool isFirst = false;
    for (auto _ : state)
    {
        // Changes before its use: the first pass tries on 900001, the next 900004, and so on. The
        // same fashion never comes twice running.
        isFirst = !isFirst;
        FashionLogic::TryClick(isFirst ? 900001 : 900004, FashionService::Suit);
    }
}
BENCHMARK(TryOn)->Unit(benchmark::kMillisecond);

static void IdleWindow(benchmark::State& state, bool isDrawn)
{
    const FashionFan player;
    for (auto _ : state)
    {
        FashionFan::Step();
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
}
// One function is registered under two names; the gap between their times is what the picture
// costs.
BENCHMARK_CAPTURE(IdleWindow, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(IdleWindow, WithPictureReadBack, true)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
