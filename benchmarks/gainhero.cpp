// New heroes take the stage, from their light to the last bar: no frame may take over 15 ms with its drawing. The first
// one counts like the others; like every player's, he comes from the city.

#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "growth/gain/UIGainHeroScene.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <ctime>

namespace
{

class OnStage : public PlayerTest
{
public:
    OnStage()
    {
        constexpr int32_t FramesInTheCity = 60;
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"}, Base("me", 100001, 30)});
        engine::Scene::Load("MainCitynew");
        for (int32_t frame = 0; frame < FramesInTheCity; ++frame)
        {
            Step();
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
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
    double start = Now();
    UIGainHeroScene* const scene = UIGainHeroScene::Show(std::to_string(hero));
    const engine::SceneObject* const button = scene->Owner()->FindChild("SureButton");
    do
    {
        OnStage::Step();
        benchmark::DoNotOptimize(engine::Display::Picture());
        longest = std::max(longest, Now() - start);
        start = Now();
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
    double longest = 0;
    for (auto _ : state)
    {
        longest = std::max(longest, Present(hero));
        hero += 1000;
    }
    state.counters["longest frame, ms"] = longest;
}
BENCHMARK(GainHeroes)->Unit(benchmark::kMillisecond)->Iterations(3);

BENCHMARK_MAIN();
