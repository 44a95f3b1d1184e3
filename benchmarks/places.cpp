// Where fights take place, and the city: what a frame costs there while ten fighters run, at both usual sizes of the
// window, from a camera that rests and from one that moves on.

#include "engine/App.h"
#include "engine/anim/Animator.h"
#include "engine/render/Display.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Template.h"
#include "startup/Wiring.h"

#include <benchmark/benchmark.h>
#include <cmath>
#include <filesystem>
#include <string>

using namespace engine;
namespace fs = std::filesystem;

namespace
{

// What tells one place from another for Show: the XML to build it from, where the camera stands
// and looks, and where the fighters go. A new place needs only another constant and its
// benchmarks.
struct PlaceView
{
    const char* place;
    Vec3 camera;
    Vec3 angles;
    float fieldOfView;
    float road; // where the fighters run, along z
};
// The two cameras look in opposite directions along z. In the field it stands at -16 and the
// fighters at -3, 13 ahead of it. In the city it stands at 29, turned by 180 degrees, with the
// fighters at 8, which is 21 away.
constexpr PlaceView Field{"<battle:Field/>", {0, 5, -16}, {14, 0, 0}, 38, -3};
constexpr PlaceView City{"<city:Street names='0'/>", {0, 8, 29}, {12, 180, 0}, 34, 8};

void Start(int32_t height)
{
    AppSettings settings;
    // The picture is 16 to 9. Multiplying first keeps the precision: 1080 gives 1920, and 640
    // gives 1137, rounded down.
    settings.width = height * 16 / 9;
    settings.height = height;
    // Found from the program's own path and not from the working directory: the content lies
    // beside the folder that holds the executable. The link in /proc exists on Linux.
    settings.packagedContent = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content-packaged";
    settings.persistentData = fs::temp_directory_path() / "client-benchmark";
    settings.preferences = settings.persistentData / "preferences";
    fs::create_directories(settings.persistentData);
    App::Start(settings);
    WireClient();
}

// Ten different models stand 1.4 apart, from x = -6 to 6.6, in three rows by turns: number 4 comes
// to x = -0.4 and z = road + 1.
void LineUp(float road)
{
    const char* const models[] = {"100001", "201001", "202001", "203001", "204001",
                                  "301001", "302001", "303001", "205001", "309001"};
    for (int32_t i = 0; i < 10; ++i)
    {
        SceneObject* const original =
            Template::FindTemplate(std::string("Assets/Prefab/Model/Role/") + models[i] + ".prefab");
        SceneObject* const fighter = SceneObject::Copy(*original);
        fighter->SetPosition({1.4f * static_cast<float>(i) - 6, 0, road + static_cast<float>(i % 3)});
        // The first five and the last five are turned in opposite directions, so models are seen
        // from both sides.
        fighter->SetLocalAngles({0, i < 5 ? 90.0f : -90.0f, 0});
        fighter->Get<Animator>()->Play("run");
    }
}

// Builds the place, sets one camera, adds the fighters and then times single frames. Each call
// starts and stops the engine, so no benchmark inherits objects from the one before.
void Show(benchmark::State& state, const PlaceView& view, bool isMoving)
{
    Start(static_cast<int32_t>(state.range(0)));
    SceneObject::Copy(*Template::FromXml(view.place, "place"));
    // This has to come before the benchmark's own camera is made, which would otherwise be
    // switched off with the rest. Cameras that came with the place or the client would add their
    // cost.
    for (Camera* const other : Camera::All())
    {
        other->SetEnabled(false);
    }
    Camera* const camera = SceneObject::Create("camera")->Add<Camera>();
    camera->clearMode = ClearMode::SolidColor;
    camera->backgroundColor = {0.56f, 0.77f, 0.89f, 1};
    camera->fieldOfView = view.fieldOfView;
    camera->Owner()->SetPosition(view.camera);
    camera->Owner()->SetLocalAngles(view.angles);
    LineUp(view.road);
    float way = 0;
    const auto step = [&]
    {
        App::Step(1.0f / 30);
        if (isMoving) // to and fro, and it turns
        {
            // The way is in seconds of the game. The camera swings up to 12 to each side in about
            // 12.6 seconds and turns up to 15 degrees in about 9, so the two don't keep in step
            // and the view keeps changing.
            way += 1.0f / 30;
            camera->Owner()->SetPosition(view.camera + Vec3(12 * std::sin(way * 0.5f), 0, 0));
            camera->Owner()->SetLocalAngles(view.angles + Vec3(0, 15 * std::sin(way * 0.7f), 0));
        }
        // The picture is asked for in every step, so that getting it is part of the measured
        // frame.
        benchmark::DoNotOptimize(Display::Picture());
    };
    // One second of the game passes untimed, so that what happens only in the first frames stays
    // out of the result.
    for (int32_t i = 0; i < 30; ++i)
    {
        step();
    }
    for (auto _ : state)
    {
        step();
    }
    App::Stop();
}

void FieldAtRest(benchmark::State& state)
{
    Show(state, Field, false);
}
void FieldPassingBy(benchmark::State& state)
{
    Show(state, Field, true);
}
void CityAtRest(benchmark::State& state)
{
    Show(state, City, false);
}
void CityPassingBy(benchmark::State& state)
{
    Show(state, City, true);
}

void AtBothSizes(benchmark::internal::Benchmark* benchmark)
{
    // The argument is the height that Show reads with range(0). CPU time is summed over all
    // threads of the process, while real time decides how many iterations run.
    benchmark->Arg(640)->Arg(1080)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
}
BENCHMARK(FieldAtRest)->Apply(AtBothSizes);
BENCHMARK(FieldPassingBy)->Apply(AtBothSizes);
BENCHMARK(CityAtRest)->Apply(AtBothSizes);
BENCHMARK(CityPassingBy)->Apply(AtBothSizes);

} // namespace

BENCHMARK_MAIN();
