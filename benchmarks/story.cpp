// A plot of 1,000 steps that don't wait has to end in the frame in which it began, in under 10 ms.

#include "story/PlotPlayMgr.h"
#include "support/ViewTest.h"

#include <benchmark/benchmark.h>

namespace
{
class PlotStage : public ViewTest
{
public:
    void TestBody() override {}
};
} // namespace

static void PlayAThousandSteps(benchmark::State& state)
{
    PlotStage stage;
    PlotCfgHelper::Steps steps;
    for (int32_t id = 1; id <= 1000; ++id)
    {
        PlotCfg step;
        step.stepId = id;
        step.actionType = id == 1000 ? eActionType::EndPlot : eActionType::PlaySound;
        steps[id] = std::make_shared<PlotCfg>(step);
    }
    PlotPlayMgr& player = PlotPlayMgr::Instance();
    for (auto _ : state)
    {
        player.Play(steps);
        if (player.IsPlaying())
        {
            state.SkipWithError("it waits");
        }
    }
}
BENCHMARK(PlayAThousandSteps)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
