/*
 * Checks where grids, tables, anchors, edge anchors and followers put their objects, and how
 * widgets keep their size. The fixture gives each test a UI root with an empty container below it;
 * a test fills the container, triggers the layout either directly (LayOutNow, Place) or by a frame
 * (Step), and compares positions. The expected numbers rest on a screen of 1138 x 640 with the
 * origin in its middle, x to the right and y upwards.
 */
#include "engine/scene/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace engine;

class UiLayout : public EngineTest
{
protected:
    // Makes a child of the given size whose name is its index among its siblings, so "0" comes
    // first. It starts at the parent's origin, which lets a test tell a box that was placed from
    // one that was not.
    static Widget* Box(SceneObject& parent, float width, float height, Pivot pivot = Pivot::Center)
    {
        SceneObject* object = SceneObject::Create(std::to_string(parent.ChildCount()), &parent);
        object->SetLayer(Layer::UI);
        Widget* widget = object->Add<Sprite>();
        widget->SetPivot(pivot);
        widget->SetSize(width, height);
        object->SetLocalPosition(Vec3(0)); // the pivot took it along
        return widget;
    }
    // Lists the local positions in the order of the children, not in the order of layout. Each
    // pair ends in a space, so expected strings do too, and {:g} prints 10 rather than 10.000000.
    static std::string Places(const SceneObject& container)
    {
        std::string places;
        for (const SceneObject* child : container.Children())
        {
            places += fmt::format("{:g},{:g} ", child->LocalPosition().x, child->LocalPosition().y);
        }
        return places;
    }
    UIRoot* const root = UIRoot::Create();
    // Needs root, so it has to be declared after it: members are initialised in the order of their
    // declaration.
    SceneObject* const container = SceneObject::Create("container", root->Owner());
};

TEST_F(UiLayout, GridPlaces)
{
    struct Case
    {
        int children;
        int32_t mostPerLine;
        Grid::Direction direction;
        Pivot pivot;
        const char* places;
    };
    using enum Grid::Direction;
    // A mostPerLine of 0 sets no limit. Horizontal fills a row before it starts the next, Vertical
    // a column. The pivot says which point of the block lies at the origin: three cells of height
    // 20 below each other have places 40 apart from first to last, so Center puts them at 20, 0
    // and -20. A single child with room for five is centred by itself, not by the five.
    const Case cases[] = {
        {3, 0, Horizontal, Pivot::TopLeft, "0,0 10,0 20,0 "},
        {5, 2, Horizontal, Pivot::TopLeft, "0,0 10,0 0,-20 10,-20 0,-40 "},
        {5, 2, Vertical, Pivot::TopLeft, "0,0 0,-20 10,0 10,-20 20,0 "},
        {3, 1, Horizontal, Pivot::Center, "0,20 0,0 0,-20 "},
        {4, 2, Horizontal, Pivot::BottomRight, "-10,20 0,20 -10,0 0,0 "},
        {1, 5, Horizontal, Pivot::Center, "0,0 "},
    };
    Grid* grid = container->Add<Grid>();
    grid->cellWidth = 10;
    grid->cellHeight = 20;
    for (const Case& each : cases)
    {
        // Clears what the last case left. The count has to drop at once, since the loop ends by
        // it; the grid itself sits on the container and stays.
        while (container->ChildCount() > 0)
        {
            container->Child(0)->DestroyAtOnce();
        }
        for (int i = 0; i < each.children; ++i)
        {
            SceneObject::Create({}, container);
        }
        grid->mostPerLine = each.mostPerLine;
        grid->direction = each.direction;
        grid->pivot = each.pivot;
        grid->LayOutNow();
        EXPECT_EQ(Places(*container), each.places);
    }
}

TEST_F(UiLayout, WhoTakesPartAndWhen)
{
    for (const char* name : {"b", "hidden", "c", "a"})
    {
        SceneObject::Create(name, container);
    }
    container->FindChild("hidden")->SetActive(false);
    Grid* grid = container->Add<Grid>();
    grid->cellWidth = 10;
    grid->sortByName = true;
    int laidOut = 0;
    grid->onLaidOut = [&] { ++laidOut; };
    // Adding the grid moves nothing yet; its first layout comes with the next frame.
    EXPECT_EQ(Places(*container), "0,0 0,0 0,0 0,0 ");
    Step(); // by itself in its first frame
    // Sorted by name the order is a, b, c, which gives b the place 10, c 20 and a 0. The hidden
    // child takes no cell and stays where it was.
    EXPECT_EQ(Places(*container), "10,0 0,0 20,0 0,0 ");

    // Changed settings alone cause no new layout, as the count of 1 shows after another frame.
    grid->hideInactive = false;
    grid->sortByName = false;
    Step();
    EXPECT_EQ(laidOut, 1) << "later only when told";
    // Only marks the grid: the count is still 1 here, and the work is done in the next frame.
    grid->MarkForLayout();
    EXPECT_EQ(laidOut, 1);
    Step();
    // Now the hidden child has a cell as well, and the places follow the order in which the
    // children were created.
    EXPECT_EQ(Places(*container), "0,0 10,0 20,0 30,0 ");

    // A disabled grid ignores even a direct call, so the place set by hand survives.
    grid->SetEnabled(false);
    container->Child(0)->SetLocalPosition({7, 7, 0});
    grid->LayOutNow();
    EXPECT_EQ(container->Child(0)->LocalPosition(), Vec3(7, 7, 0));
}

TEST_F(UiLayout, TableFollowsTheSizesOfItsChildren)
{
    Box(*container, 100, 20);
    Box(*container, 40, 60, Pivot::TopLeft);
    Box(*container, 60, 30, Pivot::BottomRight);
    Table* table = container->Add<Table>();
    table->columns = 2;
    // Sizes have to be measured in the container's own space; measured in the world they would all
    // be 0 at this scale.
    container->SetLocalScale(Vec3(0)); // it is about to grow from nothing
    table->LayOutNow();
    // The columns are 100 and 40 wide and the first row is 60 high. The centred box of 100 x 20
    // lies in the top left corner of its cell, hence 50,-10. The third box starts the second row
    // at -60, and its pivot at the bottom right is 60 further right and 30 further down: 60,-90.
    EXPECT_EQ(Places(*container), "50,-10 100,0 60,-90 ");

    // Padding goes around each cell on both sides: the first column becomes 110 wide, so the
    // second box starts at 110 + 5 = 115, and the third ends at -(62 + 1 + 30) = -93.
    table->padding = {5, 1};
    table->LayOutNow();
    EXPECT_EQ(Places(*container), "55,-11 115,-1 65,-93 ");

    table->padding = {0, 0};
    // No limit on columns, so the three boxes form one row.
    table->columns = 0;
    table->pivot = Pivot::Center; // 200 x 60
    table->LayOutNow();
    EXPECT_EQ(Places(*container), "-50,20 0,30 100,0 ");
}

TEST_F(UiLayout, TableOfTablesInItsFirstFrame)
{
    container->Add<Table>()->columns = 1;
    for (int i = 0; i < 2; ++i)
    {
        SceneObject* inner = SceneObject::Create("inner", container);
        inner->Add<Table>()->columns = 1;
        Box(*inner, 10, 10, Pivot::TopLeft);
        Box(*inner, 10, 10, Pivot::TopLeft);
    }
    // The inner tables have to be laid out before the outer one measures them. Until then their
    // two boxes lie on top of each other and are 10 high together, which would put the second
    // table at -10 instead of -20.
    Step();
    EXPECT_EQ(Places(*container), "0,0 0,-20 ");
}

TEST_F(UiLayout, AnchorsAtSides)
{
    Widget* box = Box(*container, 100, 60, Pivot::BottomLeft);
    container->SetLocalPosition({10, 0, 0});
    struct Case
    {
        const char* name;
        SceneObject* container;
        Pivot side;
        Vec2 offset;
        Vec2 share;
        Vec2 place;
    };
    SceneObject* clipped = SceneObject::Create("clipped", root->Owner());
    Panel* panel = clipped->Add<Panel>();
    panel->SetClipping(Clipping::SoftEdge);
    panel->SetClipRegion({0, 0, 400, 300});
    SceneObject* open = SceneObject::Create("open", root->Owner());
    open->Add<Panel>();
    open->SetLocalPosition({33, 0, 0});
    // The offset in pixels and the share of the container's size are added to the chosen side.
    // Half of 1138 from the left edge at -569 gives 0, and a quarter of 640 gives 160. The
    // container at x = 10 shifts the box to 10..110, so the middle of its bottom is 60. A panel
    // without clipping stands for the whole screen, whatever its own position: the 33 does not
    // appear in the result.
    const Case cases[] = {
        {"screen", nullptr, Pivot::TopRight, {-10, -10}, {0, 0}, {559, 310}},
        {"share of the screen", nullptr, Pivot::Left, {0, 0}, {0.5f, 0.25f}, {0, 160}},
        {"widget", box->Owner(), Pivot::TopRight, {0, 0}, {0, 0}, {110, 60}},
        {"widgets below an object", container, Pivot::Bottom, {0, 5}, {0, 0}, {60, 5}},
        {"clip area", clipped, Pivot::TopRight, {-10, -10}, {0, 0}, {190, 140}},
        {"panel without clipping", open, Pivot::BottomLeft, {0, 0}, {0, 0}, {-569, -320}},
    };
    SceneObject* object = SceneObject::Create("anchored", root->Owner());
    Anchor* anchor = object->Add<Anchor>();
    for (const Case& each : cases)
    {
        SCOPED_TRACE(each.name);
        anchor->container = each.container;
        anchor->side = each.side;
        anchor->pixelOffset = each.offset;
        anchor->relativeOffset = each.share;
        anchor->Place();
        EXPECT_EQ(object->Position(), Vec3(each.place, 0));
    }

    // Once, and again when the window has another size.
    anchor->container = nullptr;
    anchor->side = Pivot::Top;
    anchor->pixelOffset = anchor->relativeOffset = Vec2(0);
    Step();
    EXPECT_EQ(object->Position().y, 320);
    // Moved away by hand, it stays there: the anchor has placed it once and does not pull it back
    // in each frame.
    object->SetLocalPosition(Vec3(0));
    Step();
    EXPECT_EQ(object->Position().y, 0);
    App::SetScreenSize(1138, 1138);
    Step();
    EXPECT_EQ(object->Position().y, 569);
    // An inactive object misses the change of size, so the anchor has to notice it when it is
    // active again.
    object->SetActive(false);
    App::SetScreenSize(1138, 640);
    Step();
    object->SetActive(true);
    Step();
    EXPECT_EQ(object->Position().y, 320) << "the size changed while it was hidden";
}

// With its pivot at the left, the label reaches from 0 to its width. One edge anchor moves a
// widget and leaves its size alone; two on opposite sides stretch it.
TEST_F(UiLayout, EdgesKeepTheirDistance)
{
    SceneObject* text = SceneObject::Create("text", container);
    Label* label = text->Add<Label>();
    label->SetPivot(Pivot::Left);
    Widget* badge = Box(*container, 20, 20);
    EdgeAnchor* behind = badge->Owner()->Add<EdgeAnchor>();
    behind->target = label;
    behind->targetEdge = EdgeAnchor::Edge::Right;
    behind->distance = 5;
    Widget* ground = Box(*container, 1, 1);
    for (const EdgeAnchor::Edge edge : {EdgeAnchor::Edge::Left, EdgeAnchor::Edge::Right})
    {
        EdgeAnchor* anchor = ground->Owner()->Add<EdgeAnchor>();
        anchor->target = label;
        anchor->edge = anchor->targetEdge = edge;
        anchor->distance = edge == EdgeAnchor::Edge::Left ? -8 : 8;
    }
    // A long name and then a short one, so the followers have to shrink back as well, each time
    // within one frame.
    for (const char* name : {"长长的名字", "短"})
    {
        label->SetText(name);
        Step();
        // Corner 0 is the bottom left one, so this is the left edge of the badge.
        EXPECT_NEAR(badge->WorldCorners()[0].x, label->Width() + 5, 0.1f);
        EXPECT_EQ(badge->Width(), 20);
        EXPECT_NEAR(ground->WorldCorners()[0].x, -8, 0.1f);
        // 8 beyond the label on either side makes 16.
        EXPECT_NEAR(ground->Width(), label->Width() + 16, 0.1f);
    }
}

// The follower translates a place seen by the world's camera into one on the UI, takes its
// children out of sight while the target is behind the camera, and goes when its target goes.
TEST_F(UiLayout, FollowerStaysOverItsTarget)
{
    Camera* camera = SceneObject::Create("eye")->Add<Camera>();
    camera->layerMask = 1;
    SceneObject* target = SceneObject::Create("unit");
    target->SetPosition({0, 0, 10});
    SceneObject* bar = SceneObject::Create("bar", root->Owner());
    bar->SetLayer(Layer::UI);
    SceneObject* shown = SceneObject::Create("shown", bar);
    SceneObject* hidden = SceneObject::Create("hidden", bar);
    hidden->SetActive(false);
    bar->Add<Follower>()->SetTarget(target);
    Step();
    EXPECT_NEAR(bar->Position().x, 0, 0.01f);
    target->SetPosition({5, 0, 10});
    Step();
    EXPECT_GT(bar->Position().x, 100);
    // The bar takes over the place on the screen but not the depth of the target.
    EXPECT_EQ(bar->LocalPosition().z, 0);

    target->SetPosition({0, 0, -10});
    Step();
    EXPECT_FALSE(shown->IsActive());
    // A child added while the bar is out of sight has to be hidden too.
    SceneObject* late = SceneObject::Create("late", bar);
    Step();
    EXPECT_FALSE(late->IsActive());
    target->SetPosition({0, 0, 10});
    Step();
    EXPECT_TRUE(shown->IsActive());
    EXPECT_TRUE(late->IsActive());
    // Coming back wakes those that the follower has put to sleep, not one that was inactive
    // before.
    EXPECT_FALSE(hidden->IsActive());

    // The bar is destroyed along with its target. A Ref becomes empty then, whereas the plain
    // pointer may no longer be used.
    const Ref<SceneObject> kept = bar;
    target->DestroyAtOnce();
    Step();
    EXPECT_FALSE(kept);
}

TEST_F(UiLayout, WidgetSizes)
{
    Widget* widget = Box(*container, 100, 50);
    widget->SetPivot(Pivot::TopLeft); // the picture stays
    EXPECT_EQ(widget->WorldCorners()[1], Vec3(-50, 25, 0));
    widget->SetWidth(200); // and grows from there
    EXPECT_EQ(widget->WorldCorners()[1], Vec3(-50, 25, 0));
    // Corner 3 is the bottom right one: -50 + 200 = 150.
    EXPECT_EQ(widget->WorldCorners()[3], Vec3(150, -25, 0));

    widget->SetKeepRatio(KeepRatio::ByWidth, 2);
    widget->SetWidth(60);
    EXPECT_EQ(widget->Height(), 30);
    // The ratio of 2 from the call before still holds, so a height of 10 gives a width of 20.
    widget->SetKeepRatio(KeepRatio::ByHeight);
    widget->SetHeight(10);
    EXPECT_EQ(widget->Width(), 20);

    widget->SetKeepRatio(KeepRatio::Free);
    widget->SetStretch(1.5f);
    EXPECT_EQ(widget->Width(), 1138 * 1.5f);
    App::SetScreenSize(1138, 1138);
    // The stretched size follows the new screen with the next frame, not within SetScreenSize.
    Step();
    EXPECT_EQ(widget->Height(), 1138 * 1.5f);

    // The view is inactive in its template and stays so after Wake, yet its stretched height has
    // to be right: the screen is still 1138 high here.
    SceneObject* view = SceneObject::CopyDormant(
        *Template::FromXml(R"(<Object active="false"><Widget stretch="1"/></Object>)", "view"));
    view->Wake();
    EXPECT_EQ(view->Get<Widget>()->Height(), 1138) << "before it is shown";
}
