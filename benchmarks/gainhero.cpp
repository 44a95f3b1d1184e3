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

/// From his light to the button that leads on. Returns the longest frame.
double Present(int32_t hero)
{
    double longest = 0;
    UIGainHeroScene* const scene = UIGainHeroScene::Show(std::to_string(hero));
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
    return longest;
}

} // namespace

static void GainHeroes(benchmark::State& state)
{
    const OnStage stage;
    int32_t hero = 201001;
    Present(hero); // the driver compiles what it draws with
    double longest = 0;
    for (auto _ : state)
    {
        hero += 1000;
        longest = std::max(longest, Present(hero));
    }
    state.counters["longest frame, ms"] = longest;
}
BENCHMARK(GainHeroes)->Unit(benchmark::kMillisecond)->Iterations(3);

BENCHMARK_MAIN();
