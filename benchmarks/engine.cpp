// What the engine costs the game in every frame.
#include "engine/App.h"
#include "engine/scene/SceneObject.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace
{

class Stepper : public Component
{
    COMPONENT(Stepper, Component)

public:
    int64_t frames = 0;
    void OnFrame() override { ++frames; }
    Routine Count()
    {
        while (true)
        {
            co_await NextFrame();
            ++frames;
        }
    }
};
COMPONENT_TYPE(Stepper) {}

} // namespace

/// Goal: under 0.5 ms a frame.
static void ComponentsAndRoutines(benchmark::State& state)
{
    App::Start({});
    for (int i = 0; i < 1000; ++i)
    {
        Stepper* stepper = SceneObject::Create("stepper")->Add<Stepper>();
        stepper->StartRoutine(stepper->Count());
    }
    for (auto _ : state)
    {
        App::Step(1.0f / 30);
    }
    App::Stop();
}
BENCHMARK(ComponentsAndRoutines)->Unit(benchmark::kMicrosecond);

/// A view of 300 objects, as when a window opens and closes.
static void CopyAndDestroy(benchmark::State& state)
{
    App::Start({});
    SceneObject* view = SceneObject::Create("view");
    for (int i = 0; i < 299; ++i)
    {
        SceneObject::Create("part", view)->Add<Stepper>();
    }
    for (auto _ : state)
    {
        SceneObject::Copy(*view)->DestroyAtOnce();
        App::Step(1.0f / 30);
    }
    App::Stop();
}
BENCHMARK(CopyAndDestroy)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
