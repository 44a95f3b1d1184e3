/*
 * Measures a frame of a user interface crowded with sprites, of which a few change each time. The
 * app is started first, then the tree of panels and icons is built, and the list of its sprites is
 * what the measured loop picks from until the app stops. Both benchmarks share this path and
 * differ in one flag, so the gap between them is the price of fetching the picture.
 */
#include "engine/App.h"
#include "engine/render/Display.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <vector>

using namespace engine;

namespace
{

/// 5,000 icons under 20 panels, as many as the fullest screens have.
std::vector<Sprite*> FillScreen()
{
    SceneObject* root = UIRoot::Create()->Owner();
    std::vector<Sprite*> sprites;
    for (int32_t i = 0; i < 5000; ++i)
    {
        // Icons 0, 250, 500 and so on up to 4750 open a new panel, with depths 0 to 19. The panel
        // has to come before its icon, which goes under the root's last child.
        if (i % 250 == 0)
        {
            SceneObject::Create("Panel", root)->Add<Panel>()->SetDepth(i / 250);
        }
        SceneObject* object = SceneObject::Create("Icon", root->Child(root->ChildCount() - 1));
        object->SetLayerOfSubtree(Layer::UI);
        // Scatters the icons over -559 to 558 across and -310 to 309 upwards; icon 1 lands at
        // (-522, -219).
        object->SetLocalPosition({static_cast<float>(i * 37 % 1118) - 559, static_cast<float>(i * 91 % 620) - 310, 0});
        auto* sprite = object->Add<Sprite>();
        sprite->SetSpriteName("item_" + std::to_string(i % 60));
        sprite->SetSize(20, 20);
        sprites.push_back(sprite);
    }
    return sprites;
}

void Start()
{
    AppSettings settings;
    settings.persistentData = std::filesystem::temp_directory_path() / "client-benchmark";
    settings.preferences = settings.persistentData / "preferences";
    App::Start(settings);
}

/// 50 widgets change in every frame.
void FullScreen(benchmark::State& state, bool withPicture)
{
    Start();
    const std::vector<Sprite*> sprites = FillScreen();
    size_t next = 0;
    for (auto _ : state)
    {
        // As 97 and 5000 share no factor, the walk meets each sprite once in 100 frames before it
        // repeats. The index lives outside the loop, so a frame goes on where the last one ended.
        for (int32_t i = 0; i < 50; ++i, next = (next + 97) % sprites.size())
        {
            sprites[next]->SetColor({1, 1, static_cast<float>(next % 10) / 10, 1});
            sprites[next]->Owner()->SetLocalPosition(sprites[next]->Owner()->LocalPosition() + Vec3(0.5f, 0, 0));
        }
        App::Step(1.0f / 30);
        if (withPicture)
        {
            benchmark::DoNotOptimize(Display::Picture());
        }
    }
    App::Stop();
}

void FrameWithoutDrawing(benchmark::State& state)
{
    FullScreen(state, false);
}
BENCHMARK(FrameWithoutDrawing)->Unit(benchmark::kMillisecond);

void FrameWithPictureReadBack(benchmark::State& state)
{
    FullScreen(state, true);
}
// Wall time counts here, because the processor time of this thread leaves out waiting and the work
// of other threads.
BENCHMARK(FrameWithPictureReadBack)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace

BENCHMARK_MAIN();
