// The plot editor has to open in under 40 ms, and another step to show in under 5 ms, also in a plot of 1,000. Twenty
// changes between field, city and fight leave nothing behind. Moving the timeline's slider over 200 empty anchors has
// to take under 1 ms.

#include "core/AssetManager.h"
#include "editors/plot/PlotEditorScene.h"
#include "editors/plot/UIPlotEditFile.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "editors/timeline/UIViewPlotAnimation.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Slider.h"
#include "story/timeline/PlotAnimationManager.h"
#include "support/SceneTest.h"
#include "support/ViewTest.h"
#include "ui/UICustomPopupList.h"

#include <benchmark/benchmark.h>

namespace
{

// Lets the benchmarks create the view fixture themselves and call its step from outside.
class Desk : public ViewTest
{
public:
    using ViewTest::Step;
    void TestBody() override {}
};

void OpenTheEditor(benchmark::State& state)
{
    Desk desk;
    for (auto _ : state)
    {
        UIPlotEditFile* const panel = UIPlotEditFile::Open();
        Desk::Step();
        state.PauseTiming();
        // Destroyed at once and not left for a later frame, so that the panel is gone when the
        // memory is recycled and the assets are swept. The step then settles the rest before the
        // clock goes on.
        panel->Owner()->DestroyAtOnce();
        AssetManager::RecycleMemory(); // so that its template is read again
        engine::Assets::Sweep();
        Desk::Step();
        state.ResumeTiming();
    }
}

/// With the frame that lays the form out.
void ShowAnotherStep(benchmark::State& state)
{
    Desk desk;
    UIPlotEditFile* const panel = UIPlotEditFile::Open();
    PlotFile::Steps steps;
    // Even steps are of one action type and odd ones of the other, so going on to the next step
    // changes the type as well as the text.
    for (int i = 0; i < state.range(0); ++i)
    {
        steps.push_back(std::make_shared<PlotCfg>());
        steps.back()->sayText = "line " + std::to_string(i);
        steps.back()->actionType = i % 2 ? eActionType::PopupSay : eActionType::BattleSay;
    }
    panel->LoadPlot(steps);
    auto* const list = panel->Owner()->Get<UICustomPopupList>("Content/Steps/orderList");
    Desk::Step();
    int64_t step = 0;
    for (auto _ : state)
    {
        // The list counts from 1: with ten steps the passes choose "1" to "10" and then "1" again.
        // Neighbouring passes therefore choose different steps as long as there are at least two.
        list->SetValue(std::to_string(step++ % state.range(0) + 1));
        Desk::Step();
    }
    panel->Owner()->DestroyAtOnce();
}

// Begins in the plot editor's scene and is ready for use once the fight's scene has followed it.
class Scene : public SceneTest
{
public:
    Scene()
    {
        engine::Scene::Load("PlotEditor");
        Await("200101");
    }
    void TestBody() override {}

    static void Await(const std::string& scene)
    {
        // The extra second gives what starts with the scene time to finish, before anything is
        // counted or changed.
        AwaitScene(scene);
        StepFor(1);
    }
    /// To the city, and on to the other mode.
    static void Change()
    {
        PlotCopyData& harness = *PlotCopyData::Instance();
        harness.SwitchToBattleEnd();
        Await("MainCitynew");
        // Edit mode goes on to run, and any other mode back to edit, so that successive calls
        // alternate between the two.
        harness.mode == PlotCopyData::EditorMode::Edit ? harness.SwitchToRun() : harness.SwitchToEdit();
        Await("200101");
    }
};

void ChangeTwentyTimes(benchmark::State& state)
{
    Scene scene;
    const auto count = [] { return engine::SceneObject::FindAll<engine::Component>().size(); };
    for (auto _ : state)
    {
        // Two changes come before the first count, so that what is created once and then kept
        // isn't taken for growth. The loop below adds 18, which makes twenty; as 18 is even, both
        // counts are taken on the same side of the alternation.
        Scene::Change();
        Scene::Change();
        const size_t before = count();
        for (int i = 2; i < 20; ++i)
        {
            Scene::Change();
        }
        // Both counts are unsigned and become doubles before the subtraction: 90 after 100 gives
        // -10 instead of a huge number. Only growth is an error, a smaller count isn't.
        state.counters["grown"] = static_cast<double>(count()) - static_cast<double>(before);
        if (count() > before)
        {
            state.SkipWithError("something has grown");
        }
    }
}

void MoveTheSlider(benchmark::State& state)
{
    Desk desk;
    // The timeline belongs to a singleton and outlives this benchmark, which is why the anchors
    // are cleared at the end.
    PlotAnimationTimeLine& timeLine = PlotAnimationManager::Instance().timeLine;
    for (int64_t i = 0; i < state.range(0); ++i)
    {
        const auto anchor = std::make_shared<PlotEventAnchor>();
        // Spreads the anchors evenly up to the end: 200 of them stand at 0.005, 0.01 and so on to
        // 1, and none at 0.
        anchor->anchorProgress = static_cast<float>(i + 1) / static_cast<float>(state.range(0));
        timeLine.InsertPlotEventAnchor(anchor);
    }
    UIBaseEditorUI* const window = UIBaseEditorUIManager::Instance().ShowUI(
        PlotAnimationEditorUIConfig::UIPlotAnimationEditor, engine::SceneObject::Create("Windows"));
    Desk::Step();
    auto* const slider = window->Find<engine::Slider>("SliderTimeline");
    for (auto _ : state)
    {
        // This needs a slider that starts at one end: 0 becomes 1 and then 0 again, whereas 0.5
        // would stay where it is.
        slider->SetValue(1 - slider->Value()); // over all of them, there or back
    }
    timeLine.Clear();
}

BENCHMARK(OpenTheEditor)->Unit(benchmark::kMillisecond);
// The same work with 10 and with 1000 steps shows whether the cost grows with the length of the
// plot.
BENCHMARK(ShowAnotherStep)->Arg(10)->Arg(1000)->Unit(benchmark::kMillisecond);
BENCHMARK(MoveTheSlider)->Arg(200)->Unit(benchmark::kMillisecond);
// One iteration is enough, since a single pass already holds all twenty changes.
BENCHMARK(ChangeTwentyTimes)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace

BENCHMARK_MAIN();
