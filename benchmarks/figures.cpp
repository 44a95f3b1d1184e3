// Ten fighters with their effects: a frame has to stay below 10 ms with drawing and read-back.

#include "engine/App.h"
#include "engine/anim/Animator.h"
#include "engine/render/Display.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Template.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <string>

using namespace engine;
namespace fs = std::filesystem;

namespace
{

// Finds the content from the program's own place and not from the working directory: a program at
// /out/bin/figures reads /out/content-packaged. The link it follows exists on Linux.
void Start()
{
    AppSettings settings;
    settings.packagedContent = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content-packaged";
    settings.persistentData = fs::temp_directory_path() / "client-benchmark";
    settings.preferences = settings.persistentData / "preferences";
    fs::create_directories(settings.persistentData);
    App::Start(settings);
}

// Copies a template under the given parent, or under none: "Model/Role/100001" becomes
// "Assets/Prefab/Model/Role/100001.prefab". The path has to name a template that exists, since the
// result is dereferenced at once.
SceneObject* Take(const std::string& path, SceneObject* parent = nullptr)
{
    SceneObject* const original = Template::FindTemplate("Assets/Prefab/" + path + ".prefab");
    return SceneObject::Copy(*original, parent);
}

/// Both sides face each other, as high as a fight shows them.
void LineUp()
{
    const char* const models[] = {"100001", "201001", "202001", "203001", "204001",
                                  "301001", "302001", "303001", "205001", "309001"};
    Camera* const camera = SceneObject::Create("camera")->Add<Camera>();
    camera->fieldOfView = 30;
    camera->Owner()->SetPosition({0, 2.5f, -12});
    camera->Owner()->LookAt({0, 1, 0});
    for (int32_t i = 0; i < 10; ++i)
    {
        SceneObject* const fighter = Take(std::string("Model/Role/") + models[i]);
        // The fighters stand from -5 to 4.9 across, 1.1 apart, and in three rows at depths -1, 0
        // and 1.
        fighter->SetPosition({1.1f * static_cast<float>(i) - 5, 0, static_cast<float>(i % 3) - 1});
        // The first five stand on the left and turn by 90 degrees, the other five by -90.
        fighter->SetLocalAngles({0, i < 5 ? 90.0f : -90.0f, 0});
        fighter->Get<Animator>()->Play("run");
        // Odd fighters get the bolt and even ones the aura, five of each. The effect hangs on the
        // model's "hit" object, so it moves along with the running figure.
        Take(i % 2 ? "Effect/Common/fx_bolt" : "Effect/Common/fx_aura", fighter->FindChild("hit"));
    }
}

void Fight(benchmark::State& state, bool withPicture)
{
    Start();
    LineUp();
    // Taken in both variants and before the loop, so that neither pays for the opening within its
    // measured frames.
    Display::Picture(); // opens what it draws on
    for (auto _ : state)
    {
        App::Step(1.0f / 30);
        if (withPicture)
        {
            benchmark::DoNotOptimize(Display::Picture());
        }
    }
    App::Stop();
}

void TenFightersWithoutDrawing(benchmark::State& state)
{
    Fight(state, false);
}
BENCHMARK(TenFightersWithoutDrawing)->Unit(benchmark::kMillisecond);

void TenFightersWithPictureReadBack(benchmark::State& state)
{
    Fight(state, true);
}
// Judged by wall time, which includes waiting for the picture and work on other threads.
BENCHMARK(TenFightersWithPictureReadBack)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace

BENCHMARK_MAIN();
