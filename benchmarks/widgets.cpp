// A frame of a full screen, without drawing: 5,000 widgets under 20 panels, of which 50 change in each frame.

#include "engine/App.h"
#include "engine/scene/Collider.h"
#include "engine/time/Clock.h"
#include "engine/ui/DrawOrder.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/UIRoot.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace
{

// Times the engine's work for one frame of a crowded screen. BuildScreen makes the panels and
// widgets once, Change alters a few of them before each step, and Frame then reads every panel's
// widgets as a renderer would, so that values worked out only on demand are paid for as well.
// Frame starts and stops the engine itself, and the widget pointers are used only in between.
constexpr int Panels = 20;
constexpr int WidgetsPerPanel = 250;
constexpr int Changing = 50;

/// Every fifth widget is a label, every tenth can be touched.
std::vector<Widget*> BuildScreen()
{
    std::vector<Widget*> widgets;
    UIRoot* root = UIRoot::Create();
    for (int i = 0; i < Panels; ++i)
    {
        SceneObject* view = SceneObject::Create("view", root->Owner());
        view->Add<Panel>()->SetDepth(i);
        for (int j = 0; j < WidgetsPerPanel; ++j)
        {
            SceneObject* object = SceneObject::Create("widget", view);
            object->SetLayer(Layer::UI);
            // Columns of 55 and rows of 30, 20 units apart: place 56 lies at (-530, -280). After
            // 1,650 widgets the grid starts again, so 5,000 lie about three deep.
            const int place = i * WidgetsPerPanel + j;
            object->SetLocalPosition({place % 55 * 20 - 550, place / 55 % 30 * 20 - 300, 0});
            if (j % 10 == 0)
            {
                object->Add<BoxCollider>();
            }
            Widget* widget = j % 5 == 0 ? static_cast<Widget*>(object->Add<Label>()) : object->Add<Sprite>();
            // Depths from 0 to 6 repeat within a panel, so the order of drawing differs from that
            // of creation.
            widget->SetDepth(j % 7);
            widget->SetSize(20, 20);
            widgets.push_back(widget);
        }
    }
    return widgets;
}

/// Places, colours, texts, depths and hiding, ten of each.
void Change(const std::vector<Widget*>& widgets, int frame)
{
    for (int i = 0; i < Changing; ++i)
    {
        // In the first frame these are 7, 108, 209 and so on up to 4,956: fifty different widgets,
        // spread over all panels. Each frame moves on by 7.
        Widget& widget = *widgets[(frame * 7 + i * 101) % widgets.size()];
        SceneObject& object = *widget.Owner();
        switch (i % 5)
        {
        case 0:
            object.SetLocalPosition(object.LocalPosition() + Vec3(frame % 2 ? 1 : -1, 0, 0));
            break;
        case 1:
            widget.SetAlpha(frame % 2 ? 0.5f : 1);
            break;
        case 2:
            // Only labels have a text; a sprite stays as it is.
            if (auto* label = dynamic_cast<Label*>(&widget))
            {
                label->SetText("攻击力 " + std::to_string(frame));
            }
            break;
        case 3:
            widget.SetDepth((widget.Depth() + 1) % 9);
            break;
        default:
            // A hidden widget comes back when a later frame toggles it again.
            object.SetActive(!object.IsActive());
            break;
        }
    }
}

void Frame(benchmark::State& state)
{
    App::Start({});
    Clock::DriveByHand();
    const std::vector<Widget*> widgets = BuildScreen();
    Input::PushPointer({500, 300});
    // The first frame has the whole screen to set up, so it runs before the loop.
    App::Step(0.03f);
    int frame = 0;
    // Summing up what is read, and handing it over at the end, keeps the compiler from dropping
    // the reads.
    float seen = 0;
    for (auto _ : state)
    {
        Change(widgets, ++frame);
        App::Step(0.03f);
        // What drawing asks for.
        for (Panel* panel : DrawOrder::The().Panels())
        {
            for (const Widget* widget : panel->Widgets())
            {
                seen += widget->FinalAlpha() * widget->Owner()->WorldMatrix()[3].x;
            }
        }
    }
    benchmark::DoNotOptimize(seen);
    App::Stop();
}
BENCHMARK(Frame)->Unit(benchmark::kMillisecond);

} // namespace

BENCHMARK_MAIN();
