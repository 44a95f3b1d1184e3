// A new hero takes the stage, from his light to the last bar: no frame may take over 15 ms with its drawing.

#include "engine/render/Display.h"
#include "growth/gain/UIGainHeroScene.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <ctime>

namespace
{

class OnStage : public PlayerTest
{
public:
    OnStage() { Sync({Base("me", 100001, 30)}); }
    void TestBody() override {}
    using PlayerTest::Step;
};

/// Processor time of this thread in milliseconds: what else the machine does has no part in it.
double Now()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

} // namespace

static void GainHeroes(benchmark::State& state)
{
    const OnStage stage;
    engine::Display::Picture(); // opens what it draws on
    double longest = 0;
    int32_t hero = 201001;
    for (auto _ : state)
    {
        UIGainHeroScene* const scene = UIGainHeroScene::Show(std::to_string(hero));
        hero += 1000;
        const engine::SceneObject* const button = scene->Owner()->FindChild("SureButton");
        do
        {
            const double start = Now();
            OnStage::Step();
            benchmark::DoNotOptimize(engine::Display::Picture());
            longest = std::max(longest, Now() - start);
        } while (!button->IsActive());
        scene->Close();
        OnStage::Step();
    }
    state.counters["longest frame, ms"] = longest;
}
BENCHMARK(GainHeroes)->Unit(benchmark::kMillisecond)->Iterations(3);

BENCHMARK_MAIN();
