// Opening a screen of 300 widgets, with the frame that first shows it: for the first time, from its template, and
// again, while the client keeps it. A frame in which a list of 10,000 rows is scrolled.

#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "engine/App.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "tables/TableText.h"
#include "ui/ListView.h"
#include "ui/UIBaseView.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <stdexcept>
#include <unistd.h>

namespace
{

namespace fs = std::filesystem;

// Measures how long a large screen takes to open and a long list to scroll or refill, in a client
// whose content is generated on the spot. Client packs the text from Template into an archive,
// names it in the only table there is and starts the engine; the view manager then loads Screen
// from it. Open shows that screen, runs a frame and checks the widgets, for both benchmarks of
// opening. Lines feeds the list and counts its cells. Each benchmark makes its Client first, since
// all the rest runs on the engine that it starts.
constexpr int Rows = 75; // of four widgets each

// Binds its elements as a real screen does: 75 rows make 150 searches by path and 75 click
// handlers, and this is part of the time for the first opening.
class Screen : public UIBaseView
{
    COMPONENT(Screen, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIStoreView;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override
    {
        for (int i = 0; i < Rows; ++i)
        {
            const std::string row = "List/Row" + std::to_string(i);
            m_names.emplace_back(Find<Label>(row + "/Name"));
            OnClick(row + "/Buy", [this] { Close(); });
        }
    }

    std::vector<Ref<Label>> m_names;
};
COMPONENT_TYPE(Screen) {}

// Each row has its background, its name, the button's picture and the button's text: 75 × 4 = 300
// widgets, the number that Open expects. The object names must match the paths that Screen binds,
// such as List/Row0/Buy.
std::string Template()
{
    std::string xml = "<Object name=\"Screen\"><Panel/><Object name=\"List\">";
    for (int i = 0; i < Rows; ++i)
    {
        xml += "<Object name=\"Row" + std::to_string(i) + R"(">
            <Sprite sprite="area_bg" size="400,60"/>
            <Object name="Name"><Label text="番天印 品质三"/></Object>
            <Object name="Buy">
                <Sprite sprite="btn_ok" size="100,40"/><BoxCollider/><Button/>
                <Object name="Label"><Label text="购买"/></Object>
            </Object>
        </Object>)";
    }
    return xml + "</Object></Object>";
}

/// The client's screens with nothing but this template.
class Client
{
public:
    // The content has to lie in its folder and the table's source has to be set before the engine
    // starts with these settings; the view manager comes last.
    Client()
    {
        const auto pack = [&](const std::string& bundle, const std::string& name, const std::string& text)
        {
            // A bundle's name may contain folders: the screen's needs "content/assets" to exist,
            // the other only "content".
            fs::create_directories((m_folder / "content" / bundle).parent_path());
            // Pack reports a failure as text. It becomes an exception here, so that nothing is
            // measured with content missing.
            const std::string fault = engine::Archive::Pack(m_folder / "content" / bundle, {{name, {}, text}}, 0);
            if (!fault.empty())
            {
                throw std::runtime_error(fault);
            }
        };
        pack("assets/screen.prefab", "Assets/Screen.prefab", Template());
        pack("StreamingAssets", "manifest.xml", "<Manifest/>");
        fs::create_directories(m_folder / "data");
        // Whatever table is asked for, the answer is this one. Its path has to be the name under
        // which the template was packed.
        TableText::SetSource([](const std::string&) { return "key,remarks,path\n41,,Assets/Screen.prefab\n"; });

        engine::AppSettings settings;
        settings.packagedContent = m_folder / "content";
        settings.persistentData = m_folder / "data";
        settings.preferences = m_folder / "preferences";
        engine::App::Start(settings);
        engine::Clock::DriveByHand();
        engine::SceneObject::Create("GameMain");
        GameFramework::AppFacade::Instance().AddManager<UIManager>(GameFramework::ManagerName::View);
    }
    ~Client()
    {
        // The engine has its content in this folder, so it stops before the folder goes.
        engine::App::Stop();
        fs::remove_all(m_folder);
    }

private:
    // The process id keeps two runs at the same time apart. Within one run all clients share the
    // path, so one must be gone before the next is made, as it is when each benchmark keeps its
    // own in a local variable.
    const fs::path m_folder = fs::temp_directory_path() / ("bench-views-" + std::to_string(getpid()));
};

} // namespace

/// And one frame, in which it is seen.
static void Open(benchmark::State& state)
{
    const View* view = UIManager::Instance().ShowView<Screen>();
    engine::App::Step(0.03f);
    auto* panel = view ? view->Owner()->Get<engine::Panel>() : nullptr;
    // Fewer than 300 widgets would mean that part of the screen is missing and the time too good.
    // A view that didn't open at all ends here too.
    if (!panel || panel->Widgets().size() != 4 * Rows)
    {
        state.SkipWithError("the screen doesn't show");
    }
}

static void OpenForTheFirstTime(benchmark::State& state)
{
    const Client client;
    for (auto _ : state)
    {
        Open(state);
        state.PauseTiming();
        // Back to the state before the first opening, outside the measured time. The views go
        // first, since they use the assets that are dropped after them.
        UIManager::Instance().ClearAllView(true);
        AssetManager::Reset();
        engine::Assets::Sweep();
        engine::App::Step(0.03f);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenForTheFirstTime)->Unit(benchmark::kMillisecond);

static void OpenAgain(benchmark::State& state)
{
    const Client client;
    // The first opening, with its loading, happens before the loop and isn't measured.
    Open(state);
    for (auto _ : state)
    {
        state.PauseTiming();
        // Only closed, not cleared as in OpenForTheFirstTime, so the next round shows the screen
        // that has been kept.
        UIManager::Instance().CloseViewOnly(Screen::Id);
        engine::App::Step(0.03f);
        state.ResumeTiming();
        Open(state);
    }
}
BENCHMARK(OpenAgain)->Unit(benchmark::kMillisecond);

namespace
{

/// Rows of four widgets, 70 high.
class Lines : public ListViewInterface
{
public:
    int32_t made = 0;
    int32_t filled = 0;

private:
    uint32_t CountOfRows(ListView&) override { return 10'000; }
    float SpacingForRow(ListView&, int32_t) override { return 70; }
    // The list is asked for a cell first, and Make is only the way to get a new one. So `filled`
    // grows with each call, but `made` only when there was nothing to reuse.
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override
    {
        const auto cell = list.GetCell("row", [this] { return Make(); });
        ++filled;
        auto* name = cell->Content()->Get<engine::Label>("Name");
        // A reused cell still has the text of the row that it showed before.
        name->SetText("番天印 " + std::to_string(row));
        name->Layout(); // as for a frame that is drawn
        return cell;
    }
    engine::SceneObject* Make()
    {
        ++made;
        auto* row = engine::SceneObject::Create("Row");
        // With a spacing of 70 this leaves a gap of 4 between rows.
        row->Add<engine::Sprite>()->SetSize(400, 66);
        for (const char* name : {"Name", "Price", "Note"})
        {
            engine::SceneObject::Create(name, row)->Add<engine::Label>()->SetText(name);
        }
        return row;
    }
};

} // namespace

/// The finger moves it by 200 units a frame, up and down again.
static void ScrollLongList(benchmark::State& state)
{
    const Client client;
    Lines rows;
    auto* object = engine::SceneObject::Create("List", UIManager::Instance().Roots().Of(UIViewType::Normal));
    auto* panel = object->Add<engine::Panel>();
    panel->SetClipping(engine::Clipping::SoftEdge);
    // A height of 500 shows parts of eight or nine rows of 70, out of 10,000.
    panel->SetClipRegion({0, 0, 400, 500});
    auto* list = object->Add<ListView>();
    list->Init(rows);
    list->Refresh();
    float way = 200;
    for (auto _ : state)
    {
        list->MoveBy({0, way, 0});
        // At either end the direction turns, from 200 to -200 or back. One way through 700,000
        // units takes about 3,500 frames, so a short run may never turn.
        way = list->KeepWithinBounds(true) ? -way : way;
        engine::App::Step(0.03f);
    }
    state.counters["cells"] = rows.made;
    // An average for each frame, while `made` is a total. At 200 units a frame just under three
    // rows of 70 come into sight, so a value near three means that only those are filled.
    state.counters["filled"] = benchmark::Counter(rows.filled, benchmark::Counter::kAvgIterations);
}
BENCHMARK(ScrollLongList)->Unit(benchmark::kMicrosecond);

static void FillLongList(benchmark::State& state)
{
    const Client client;
    Lines rows;
    auto* object = engine::SceneObject::Create("List", UIManager::Instance().Roots().Of(UIViewType::Normal));
    object->Add<engine::Panel>()->SetClipRegion({0, 0, 400, 500});
    auto* list = object->Add<ListView>();
    list->Init(rows);
    for (auto _ : state)
    {
        // Neither movement nor a frame: this is the cost of filling the visible rows alone.
        list->Refresh();
    }
}
BENCHMARK(FillLongList)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
