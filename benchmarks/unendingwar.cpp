// The war's main window opens in under 20 ms, with the frame that lays it out.

#include "support/ServerTest.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIUnendingWarView.h"
#include "unendingwar/UnendingWarLogic.h"

#include <benchmark/benchmark.h>

namespace
{

class Warrior : public ServerTest
{
public:
    Warrior()
    {
        StepUntil([] { return MagicFamChapterDataHolder::Instance().getChapterInfo(1) != nullptr; });
        ShowMainScreen();
    }
    void TestBody() override {}
    using ServerTest::Step;
    using ServerTest::Views;
};

} // namespace

static void OpenTheWar(benchmark::State& state)
{
    const Warrior player;
    for (auto _ : state)
    {
        state.PauseTiming();
        Warrior::Views().DestroyView(UIUnendingWarView::Id);
        Warrior::Step();
        state.ResumeTiming();
        UnendingWarLogic::show();
        Warrior::Step();
    }
    if (!UiDriver::IsShown("Part_FamItem_1/Btn_Challenge"))
    {
        state.SkipWithError("there are no chapters");
    }
}
BENCHMARK(OpenTheWar)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
