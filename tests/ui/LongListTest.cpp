/*
 * Tests two lists that make objects only for rows near the view: ListView, with rows of different
 * lengths and any edge as its start, and the plainer QVScrollView. The LongList fixture is the
 * data source of both: a list asks it for the count, the lengths and the content of rows, and the
 * tests change lengths and refresh. Each content is named after its row, so a reused object that
 * still shows another row is noticed. FriendList repeats the essentials with clickable rows inside
 * a real view.
 */
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/UiDriver.h"
#include "support/ViewTest.h"
#include "ui/ListView.h"
#include "ui/QVScrollView.h"
#include "ui/UIUtility.h"

#include <gmock/gmock.h>
#include <numeric>

using namespace engine;
using testing::ElementsAre;

class LongList : public HostTest, public ListViewInterface, public IScrollView
{
protected:
    LongList()
    {
        SceneObject* object = SceneObject::Create("List", root->Owner());
        object->SetLayer(Layer::UI);
        panel = object->Add<Panel>();
        panel->SetClipRegion({0, 0, 200, 300});
        panel->SetClipping(Clipping::SoftEdge);
    }

    ListView& Create(ListViewScrollStyle style = ListViewScrollStyle::Top)
    {
        auto* list = panel->Owner()->Add<ListView>();
        list->Init(*this, style);
        list->Refresh();
        return *list;
    }

    // Gives the rows in the order of the cells, which the tests compare with a run of numbers, so
    // a gap, a repeated row or a wrong order fails as well.
    static std::vector<int32_t> Rows(const ListView& list)
    {
        std::vector<int32_t> rows;
        for (const auto& cell : list.ShownCells())
        {
            EXPECT_TRUE(cell->Content()->IsActiveInHierarchy());
            EXPECT_EQ(cell->Content()->Name(), std::to_string(cell->row)) << "it shows another row's content";
            rows.push_back(cell->row);
        }
        return rows;
    }
    static std::vector<int32_t> FromTo(int32_t first, int32_t last)
    {
        std::vector<int32_t> rows(last - first + 1);
        std::iota(rows.begin(), rows.end(), first);
        return rows;
    }
    /// How far the middle of a shown row lies from the view's, along an axis.
    float PlaceOf(const ListView& list, int32_t row, int axis = 1) const
    {
        // NAN for a row that is not shown makes every comparison with it fail, so callers need no
        // check of their own.
        const auto cell = std::ranges::find(list.ShownCells(), row, &Cell::row);
        return cell == list.ShownCells().end() ? NAN : root->Owner()->ToLocal((*cell)->Content()->Position())[axis];
    }

    // --- the rows

    uint32_t CountOfRows(ListView&) override { return lengths.size(); }
    float SpacingForRow(ListView&, int32_t row) override { return lengths[row]; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override
    {
        // Taken out before it is called: a refresh inside it comes back to this method and must
        // not start the change again.
        if (const auto change = std::exchange(whileMakingARow, nullptr))
        {
            change(list);
        }
        // The key sorts objects by kind, so a "headline" is not reused as a "line". The lambda is
        // for when an object has to be made, and counting there lets tests see how much is reused.
        auto cell = list.GetCell(row % 10 == 3 ? "headline" : "line",
                                 [&]
                                 {
                                     ++made;
                                     SceneObject* object = SceneObject::Create();
                                     object->Add<Widget>();
                                     return object;
                                 });
        cell->Content()->SetName(std::to_string(row));
        return cell;
    }

    // From here on the answers are for QVScrollView, whose rows all have one size. It makes the
    // row objects itself and only reports them.
    int32_t GetDataCount() override { return lengths.size(); }
    Vec2 CellSize() override { return {200, 60}; }
    void CreateItem(SceneObject&) override { ++made; }
    void UpdateCellObj(SceneObject& row, int32_t index) override { row.SetName(std::to_string(index)); }

    UIRoot* const root = UIRoot::Create(object.Get());
    Panel* panel = nullptr;
    std::vector<float> lengths = std::vector<float>(100, 50.0f);
    int made = 0;
    std::function<void(ListView&)> whileMakingARow; // once
};

TEST_F(LongList, HasCellsForTheRowsInSight)
{
    ListView& list = Create();
    EXPECT_EQ(Rows(list), FromTo(0, 7));
    // The view is 300 high around 0, so its top is at 150 and the middle of a row of 50 lies 25
    // below that.
    EXPECT_FLOAT_EQ(PlaceOf(list, 0), 125);
    list.ScrollToRow(10);
    EXPECT_EQ(Rows(list), FromTo(10, 17));
    EXPECT_FLOAT_EQ(PlaceOf(list, 10), 125);
    // One past the last row is accepted and means the end, where exactly 300 / 50 = 6 rows fit. A
    // larger number, as in the next call, leaves the list where it is.
    list.ScrollToRow(100);
    EXPECT_EQ(Rows(list), FromTo(94, 99));
    EXPECT_FLOAT_EQ(PlaceOf(list, 99), -125);
    list.ScrollToRow(101);
    EXPECT_EQ(Rows(list), FromTo(94, 99));
    list.ScrollToRow(0);
    EXPECT_EQ(Rows(list), FromTo(0, 7));
    EXPECT_LE(made, 10) << "objects of rows out of sight are used again";
}

TEST_F(LongList, LeavesNoGapWhateverTheRowsAndTheWay)
{
    lengths.assign(200, 33.3f);
    for (size_t i = 0; i < lengths.size(); i += 7)
    {
        lengths[i] = 120.5f;
    }
    ListView& list = Create();
    // Small steps, leaps past several rows, and both directions. Forty moves of -400 make 16000,
    // more than the 9188.8 of all rows together, so the list also has to be held at its end.
    for (const float way : {3.0f, 170.0f, 9.0f, -11.0f, -400.0f, 37.7f})
    {
        for (int i = 0; i < 40; ++i)
        {
            list.MoveBy({0, way, 0});
            list.KeepWithinBounds(true);
            const std::vector<int32_t> rows = Rows(list);
            EXPECT_EQ(rows, FromTo(rows.front(), rows.back()));
            // The outer edges of the first and last cell must reach the view's edges at 150 and
            // -150; the tenth allows for rounding.
            EXPECT_GE(PlaceOf(list, rows.front()) + lengths[rows.front()] / 2, 149.9f);
            EXPECT_LE(PlaceOf(list, rows.back()) - lengths[rows.back()] / 2, -149.9f);
        }
    }
}

TEST_F(LongList, RefreshingKeepsObjectsAndPlace)
{
    ListView& list = Create();
    list.ScrollToRow(20);
    const SceneObject* twentieth = list.ShownCells()[0]->Content();
    const int before = made;
    list.Refresh();
    EXPECT_EQ(Rows(list), FromTo(20, 27));
    EXPECT_EQ(list.ShownCells()[0]->Content(), twentieth);
    EXPECT_EQ(made, before);

    // The content of a shown cell is gone when the next refresh comes, which the list has to cope
    // with.
    list.ShownCells()[2]->Content()->DestroyAtOnce();
    lengths.resize(15);
    list.Refresh();
    // 15 rows of 50 end at 750, so the old place at row 20 no longer exists and the last six rows
    // are shown.
    EXPECT_EQ(Rows(list), FromTo(9, 14)) << "a list that has become shorter stays in the view";
    list.Refresh(true);
    EXPECT_EQ(Rows(list), FromTo(0, 7));

    lengths.resize(3);
    list.Refresh();
    list.ScrollToRow(2);
    EXPECT_FLOAT_EQ(PlaceOf(list, 0), 125) << "all fits, so there is nowhere to go";
    lengths.clear();
    list.Refresh();
    EXPECT_TRUE(list.ShownCells().empty());
    for (const SceneObject* content : panel->Owner()->FindChild("ContentView")->Children())
    {
        EXPECT_FALSE(content->IsActive());
    }
}

TEST_F(LongList, MayBeRefreshedWhileARowIsMade)
{
    ListView& list = Create();
    // Set after Create, whose own refresh would otherwise use it up. The list shrinks to 12 rows
    // in the middle of ScrollToRow(10), and must end with the last six of them.
    whileMakingARow = [this](ListView& own)
    {
        lengths.resize(12);
        own.Refresh();
    };
    list.ScrollToRow(10);
    Step();
    EXPECT_EQ(Rows(list), FromTo(6, 11));
}

TEST_F(LongList, BeginsAtAnyEdge)
{
    lengths.assign(40, 40.0f);
    // Half a view less half a row of 40: 150 - 20 = 130 upright and 100 - 20 = 80 sideways, with
    // the sign of the edge where the list begins. A style outside the enum acts like Top.
    const struct
    {
        ListViewScrollStyle style;
        int axis;
        float first; // place of row 0 at the start, and of row 5 once it is the first
    } cases[] = {
        {ListViewScrollStyle::Bottom, 1, -130},
        {ListViewScrollStyle::Left, 0, -80},
        {ListViewScrollStyle::Right, 0, 80},
        {static_cast<ListViewScrollStyle>(7), 1, 130}, // from a script
    };
    ListView& list = Create();
    for (const auto& each : cases)
    {
        list.SetScrollStyle(each.style);
        list.Refresh(true);
        EXPECT_FLOAT_EQ(PlaceOf(list, 0, each.axis), each.first) << EnumName(each.style);
        list.ScrollToRow(5);
        EXPECT_FLOAT_EQ(PlaceOf(list, 5, each.axis), each.first) << EnumName(each.style);
        list.ScrollToRow(0);
    }
}

TEST_F(LongList, FollowsTheFinger)
{
    ListView& list = Create();
    Step();
    UiDriver::Drag(Vec2(569, 250), Vec2(569, 450));
    StepFor(2);
    EXPECT_GT(Rows(list).front(), 2);
    // Five pulls of 250 are more than the way back, so row 0 is dragged below its resting place at
    // 125.
    for (int i = 0; i < 5; ++i)
    {
        UiDriver::Drag(Vec2(569, 450), Vec2(569, 200));
    }
    EXPECT_LT(PlaceOf(list, 0), 120);
    StepFor(2);
    EXPECT_EQ(Rows(list).front(), 0);
    EXPECT_FLOAT_EQ(PlaceOf(list, 0), 125) << "it comes back from beyond its end";
}

TEST_F(LongList, RowsWithoutALengthAreReported)
{
    const LogLines log;
    lengths = {50, 0, 50};
    ListView& list = Create();
    // A length of 0 is replaced by 100: the middle of row 2 lies 50 + 100 + 25 = 175 below the top
    // at 150.
    EXPECT_FLOAT_EQ(PlaceOf(list, 2), 150 - 175);
    EXPECT_EQ(log.Count("SpaceForRowSafety返回值不能为0"), 1);
}

TEST_F(LongList, ThePlainKindGrowsByOneRowAFrame)
{
    SceneObject* rows = SceneObject::Create("Rows", panel->Owner());
    rows->SetLocalPosition({0, 120, 0});
    auto* view = panel->Owner()->Add<ScrollView>();
    EXPECT_FALSE(QVScrollView::CreateScrollView(*this, nullptr));
    const auto list = QVScrollView::CreateScrollView(*this, view);
    // Hidden rows are left out. Sorting is needed because reused objects do not stand in row order
    // among the children.
    const auto shown = [&]
    {
        std::vector<std::pair<int, float>> places;
        for (const SceneObject* row : rows->Children())
        {
            if (row->IsActive())
            {
                places.emplace_back(std::stoi(row->Name()), row->LocalPosition().y);
            }
        }
        std::ranges::sort(places);
        return places;
    };
    using Place = std::pair<int, float>;

    list->Run();
    Step();
    // The first frame brings two rows, 60 apart, and the next one adds a third.
    EXPECT_THAT(shown(), ElementsAre(Place(0, 0), Place(1, -60)));
    Step();
    EXPECT_EQ(shown().size(), 3);
    StepFor(1);
    EXPECT_EQ(shown().size(), 7) << "one more than can be seen";
    view->MoveBy({0, 600, 0});
    StepFor(1);
    // 600 is ten rows of 60, and the first row kept is two before that, at -60 * 8 = -480.
    EXPECT_EQ(shown().front(), Place(8, -480));
    EXPECT_LE(made, 12);
    lengths.resize(1);
    // Running again takes up the new count, and the surplus rows disappear.
    list->Run();
    StepFor(0.2f);
    EXPECT_THAT(shown(), ElementsAre(Place(0, 0)));
    list->Clear();
    Step();
    EXPECT_EQ(rows->ChildCount(), 0);
}

/// The list as a view has it, with rows that are buttons.
class FriendList : public ViewTest, public ListViewInterface
{
protected:
    uint32_t CountOfRows(ListView&) override { return 500; }
    float SpacingForRow(ListView&, int32_t) override { return 84; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override
    {
        auto cell = list.GetCell("friend", [this] { return SceneObject::Copy(*rowTemplate); });
        cell->Content()->Get<Label>("Name")->SetText("道友" + std::to_string(row + 1));
        // An object is reused for other rows, so the click has to be set each time; row is
        // captured by value and belongs to this filling.
        UIUtility::SetClick(*cell->Content(), "Visit", [this, row] { visited = row; });
        return cell;
    }

    // The DragScroll inside the button matters as much as the row's own: a drag that begins on
    // "Visit" meets the button first and has to reach the list from there.
    SceneObject* const rowTemplate = Template::FromXml(R"(<Object name="Row">
        <Sprite sprite="area_bg" size="560,76"/>
        <BoxCollider/>
        <DragScroll/>
        <ui:Slot position="-240,0" icon="head_friend" size="60"/>
        <ui:Text name="Name" position="-190,12" pivot="Left"/>
        <ui:Text text="刚刚在线" position="-190,-16" pivot="Left" fontSize="16" color="9fb0c8"/>
        <ui:Button name="Visit" text="拜访" position="200,0" size="110,44"><DragScroll/></ui:Button>
    </Object>)",
                                                       "row");
    int32_t visited = -1;
};

TEST_F(FriendList, IsDraggedByItsButtonsToo)
{
    SceneObject* screen = SceneObject::Copy(*Template::FromXml(R"(<Object name="Screen">
        <Panel/>
        <ui:Window size="640,520" title="好友"/>
        <ui:LongList name="List" size="580,420" position="0,-20"/>
    </Object>)",
                                                               "screen"));
    UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), screen);
    auto* list = UIUtility::Find<ListView>(*screen, "List");
    list->Init(*this);
    list->Refresh();
    Step();
    Picture("LongList");
    UiDriver::Click(*list->ShownCells()[2]->Content()->FindChild("Visit"));
    EXPECT_EQ(visited, 2);
    const Vec2 button = UiDriver::PointOf(*list->ShownCells()[4]->Content()->FindChild("Visit"));
    // 250 is about three rows of 84. The drag begins on the button of row 4, so a click taken by
    // mistake would turn visited from 2 into 4.
    UiDriver::Drag(button, button + Vec2(0, 250));
    StepFor(1);
    EXPECT_GT(list->ShownCells()[0]->row, 2);
    EXPECT_EQ(visited, 2) << "a drag is no click";
}
