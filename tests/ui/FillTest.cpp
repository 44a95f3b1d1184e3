/*
 * Fills a grid with one child per datum and checks two simpler layouts on live scene objects.
 * Tests built on the Fill fixture mostly hand over data, read back names, texts and positions,
 * then fill again with other data to see which children are kept, hidden or given back. The cell
 * template, the grid and the UI root are made anew with the fixture, while the pool of returned
 * parts is static and has to be emptied by its constructor.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "support/HostTest.h"
#include "ui/SimpleLayouts.h"
#include "ui/UITableExtension.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace
{

/// A part that goes back to a pool of its own.
class Part : public RecycleComponent
{
    COMPONENT(Part, RecycleComponent)

public:
    // Hides the object and takes it out of its parent, so the container's child count drops, and
    // then holds it by a Ref. Tests count the pool to learn how many parts were given back.
    void Recycle() override
    {
        Owner()->SetActive(false);
        Owner()->SetParent(nullptr);
        idle.push_back(Owner());
    }
    static inline std::vector<Ref<SceneObject>> idle;
};
COMPONENT_TYPE(Part) {}

class OtherPart : public RecycleComponent
{
    COMPONENT(OtherPart, RecycleComponent)
};
COMPONENT_TYPE(OtherPart) {}

} // namespace

class Fill : public HostTest
{
protected:
    Fill()
    {
        Part::idle.clear();
        cell->Add<Label>();
        grid->cellHeight = 30;
        // With one child per line of 30 units, child n lies at y = -30 * n, so the third is at
        // -60.
        grid->mostPerLine = 1;
    }

    // Reads only what the grid lays out, so hidden children are missing. A child without a label,
    // or with an empty one, gives its name and a trailing space.
    std::vector<std::string> ShownTexts() const
    {
        std::vector<std::string> texts;
        for (const SceneObject* child : grid->LaidOutChildren())
        {
            const auto* label = child->Get<Label>();
            texts.push_back(child->Name() + " " + (label ? label->Text() : ""));
        }
        return texts;
    }
    void ShowTexts(const std::vector<std::string>& texts)
    {
        UITableExtension::UpdateContainer<Label>(grid, texts, cell,
                                                 [](const std::string& text, Label& label) { label.SetText(text); });
    }

    SceneObject* const root = UIRoot::Create(object.Get())->Owner();
    SceneObject* const cell = SceneObject::Create("Cell", root);
    Grid* const grid = SceneObject::Create("Grid", root)->Add<Grid>();
};

TEST_F(Fill, ATemplateIsCopiedAsOftenAsNeeded)
{
    ShowTexts({"a", "b", "c"});
    EXPECT_THAT(ShownTexts(), ElementsAre("Label_0 a", "Label_1 b", "Label_2 c"));
    EXPECT_EQ(grid->Owner()->Child(2)->LocalPosition().y, -60);
    const SceneObject* first = grid->Owner()->Child(0);
    // Fewer texts than children: the first copy is used again, and the other two stay in the grid
    // without being laid out, so the child count remains 3.
    ShowTexts({"d"});
    EXPECT_THAT(ShownTexts(), ElementsAre("Label_0 d"));
    EXPECT_EQ(grid->Owner()->Child(0), first);
    EXPECT_EQ(grid->Owner()->ChildCount(), 3);
    ShowTexts({});
    EXPECT_THAT(ShownTexts(), IsEmpty());
}

TEST_F(Fill, PartsComeFromAFactoryAndGoBack)
{
    int made = 0;
    const auto show = [&](const std::vector<int>& numbers)
    {
        // A negative number gets no part from the factory. The index counts parts, not data: for
        // {1, -1, 2} the last text is 2 * 10 + 1 = 21, where its place in the data would give 22.
        UITableExtension::UpdateContainer<Part>(
            grid, numbers,
            [&](SceneObject& parent, int number)
            { return number < 0 ? nullptr : (++made, SceneObject::Create("new", &parent)->Add<Part>()); },
            [](int number, Part& part, int32_t index)
            { part.Owner()->GetOrAdd<Label>()->SetText(std::to_string(number * 10 + index)); });
    };
    SceneObject::Create("Heading", grid->Owner())->SetActive(false);
    show({1, -1, 2});
    EXPECT_THAT(ShownTexts(), ElementsAre("Part_0 10", "Part_1 21")) << "a datum without a part is left out";
    SceneObject::Create("other", grid->Owner())->Add<OtherPart>();
    show({3, 4, 5});
    EXPECT_THAT(ShownTexts(), ElementsAre("Part_0 30", "Part_1 41", "Part_2 52"));
    // The two parts of the first fill are used again, so three numbers need just one more.
    EXPECT_EQ(made, 3);
    show({6});
    EXPECT_THAT(ShownTexts(), ElementsAre("Part_0 60"));
    EXPECT_EQ(Part::idle.size(), 2);
    UITableExtension::ClearRecycleComs<Part>(grid);
    EXPECT_THAT(ShownTexts(), IsEmpty());
    EXPECT_EQ(Part::idle.size(), 3);
}

TEST_F(Fill, EmptyPlacesFollowWhatIsThere)
{
    const auto fill = [](int number, Label& label) { label.SetText(std::to_string(number)); };
    UITableExtension::UpdateContainerWithTemplate<Label>(grid, std::vector{1, 2, 3}, 5, cell, fill);
    EXPECT_THAT(ShownTexts(), ElementsAre("Label_0 1", "Label_1 2", "Label_2 3", "Cell(Clone) ", "Cell(Clone) "));
    grid->Owner()->Child(4)->Add<Part>();
    // Two places are wanted, so three children are surplus. The one holding a Part goes to its
    // pool and the others remain, which leaves 5 - 1 = 4.
    UITableExtension::UpdateContainerWithTemplate<Label>(grid, std::vector{4, 5}, 2, cell, fill, true);
    EXPECT_EQ(Part::idle.size(), 1);
    EXPECT_EQ(grid->Owner()->ChildCount(), 4) << "those that have no pool stay";
    const Ref<SceneObject> kept(cell);
    Step();
    EXPECT_FALSE(kept);
}

TEST_F(Fill, SimpleGridsGrowFromACorner)
{
    auto* custom = SceneObject::Create("Icons", root)->Add<UIGridCustom>();
    for (int i = 0; i < 8; ++i)
    {
        // Icon 2 is hidden and takes no place, so child 7 is the seventh shown: five fill the
        // first row, and it comes second in the next, 100 along and 100 down.
        SceneObject::Create("", custom->Owner())->SetActive(i != 2);
    }
    const struct
    {
        UIGridCustom::HorizontalAlignment horizontal;
        UIGridCustom::VerticalAlignment vertical;
        Vec3 last; // the second of the second row
    } cases[] = {
        {UIGridCustom::HorizontalAlignment::left, UIGridCustom::VerticalAlignment::top, {100, -100, 0}},
        {UIGridCustom::HorizontalAlignment::right, UIGridCustom::VerticalAlignment::bottom, {-100, 100, 0}},
    };
    for (const auto& each : cases)
    {
        custom->horizontalAlignment = each.horizontal;
        custom->verticalAlignment = each.vertical;
        custom->Refresh();
        EXPECT_EQ(custom->Owner()->Child(7)->LocalPosition(), each.last);
    }
}

TEST_F(Fill, ARingOfLinesKeepsTheLatest)
{
    auto* panel = SceneObject::Create("Chat", root)->Add<Panel>();
    panel->SetClipping(Clipping::SoftEdge);
    panel->SetClipRegion({0, 0, 300, 90});
    SceneObject* object = SceneObject::Create("Lines", panel->Owner());
    auto* ring = object->Add<CustomTable>();
    ring->maxChildCount = 3;
    Ref<SceneObject> added;
    for (int i = 0; i < 4; ++i)
    {
        added = SceneObject::Create(std::to_string(i));
        // Go on with the returned object, not the one passed in: with three lines already there,
        // the ring gives back its oldest for reuse and drops the new one.
        SceneObject* line = ring->AddChild(added.Get());
        line->GetOrAdd<Widget>()->SetHeight(20);
        line->SetName("line " + std::to_string(i));
    }
    Step();
    EXPECT_FALSE(added) << "the oldest line took its place";
    ring->ResetPositon();
    ASSERT_EQ(ring->GetChildCount(), 3);
    EXPECT_EQ(ring->GetChild(0)->Name(), "line 1");
    EXPECT_EQ(ring->GetChild(0)->LocalPosition().y, 5);
    EXPECT_EQ(ring->GetChild(2)->Name(), "line 3");
    EXPECT_EQ(ring->GetChild(2)->LocalPosition().y, 45);
    EXPECT_FALSE(ring->GetChild(3));
}
