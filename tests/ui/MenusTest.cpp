/*
 * Drives a pop-up list and a two-level tree with clicks and checks which callbacks run and which
 * entries stay visible. Each test builds a screen from XML with Show, adds the component to a
 * named object and lets its callbacks append to the shared vector told. The expectations compare
 * told in call order, so the tree test empties it before a click whose calls it wants to see
 * alone.
 */
#include "core/Main.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "support/ViewTest.h"
#include "ui/UICustomPopupList.h"
#include "ui/UIUtility.h"
#include "ui/UTree.h"
#include "ui/ViewHooks.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

class Menus : public ViewTest
{
protected:
    /// Puts a template's copy on the screen.
    static engine::SceneObject* Show(const std::string& xml)
    {
        engine::SceneObject* object = engine::SceneObject::Copy(*engine::Template::FromXml(xml, "test"));
        return UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal), object);
    }

    std::vector<std::string> told;
};

TEST_F(Menus, AListTellsWhatIsPickedAndWhatIsNew)
{
    engine::SceneObject* screen = Show(R"(<Object name="Screen">
        <Panel/>
        <ui:Screen title="剧情编辑"/>
        <ui:Input name="Kind" position="-200,150"/>
        <ui:Input name="Camp" position="200,150"/>
    </Object>)");
    std::vector<UICustomPopupList*> lists;
    for (const char* name : {"Kind", "Camp"})
    {
        auto* list = screen->FindChild(name)->Add<UICustomPopupList>();
        for (int i = 1; i <= 20; ++i)
        {
            list->AddItem(std::string(name) + " " + std::to_string(i), i);
        }
        // The value is set before the callbacks are attached, so this first choice leaves no entry
        // in told.
        list->SetValue(std::string(name) + " 3");
        list->SetItemCellClickAction([this](int32_t key) { told.push_back("picked " + std::to_string(key)); });
        list->onChanged.Set([this, list] { told.push_back("now " + list->Value()); });
        lists.push_back(list);
    }
    const auto show = [&](int i) { lists[i]->ShowPopupList(lists[i]->Owner()); };
    show(0);
    show(1);
    EXPECT_FALSE(lists[0]->IsOpen()) << "one at a time";
    Step();
    Picture("PopupList");
    // Row 2 holds entry 3, which is already the value. The click action still runs, but onChanged
    // doesn't.
    UiDriver::Click(*lists[1]->Rows()[2]);
    EXPECT_THAT(told, ElementsAre("picked 3")) << "it had that value";
    show(1);
    Step();
    UiDriver::Click(*lists[1]->Rows()[4]);
    EXPECT_THAT(told, ElementsAre("picked 3", "picked 5", "now Camp 5"));
    // Setting the same value from code runs onChanged even so, which takes told from three entries
    // to four.
    lists[1]->SetValue("Camp 5");
    EXPECT_EQ(told.size(), 4) << "what code sets always counts";
    show(1);
    // A second call on an open list closes it.
    show(1);
    EXPECT_FALSE(lists[1]->IsOpen());
}

TEST_F(Menus, ATreeOpensOneHeadingAtATime)
{
    engine::SceneObject* screen = Show(R"(<Object name="Screen">
        <Panel/>
        <ui:Screen title="排行榜"/>
        <Object name="Tree" position="-420,200"/>
    </Object>)");
    auto* tree = screen->FindChild("Tree")->Add<UTree>();
    std::vector<UTree::DataPtr> entries;
    const auto add = [&](int32_t id, int32_t parent, const char* name)
    { entries.push_back(std::make_shared<UTreeData>(UTreeData{.id = id, .parentID = parent, .name = name})); };
    // Entries with parent 0 are headings; the others name the id of their heading.
    add(1, 0, "竞技");
    add(101, 1, "竞技场");
    add(105, 1, "巅峰竞技场");
    add(2, 0, "战力");
    add(201, 2, "个人战力");
    add(203, 2, "阵容战力");
    // Lists the labels in tree order, with a star where the Mark beside the label is active.
    // Entries under a closed heading are absent from the expected strings.
    const auto shown = [&]
    {
        std::string names;
        for (const engine::Label* label : tree->Owner()->GetAllInSubtree<engine::Label>())
        {
            names += label->Text() + (label->Owner()->Parent()->FindChild("Mark")->IsActive() ? "* " : " ");
        }
        return names;
    };
    tree->InitData(entries, [this](const UTree::DataPtr& entry) { told.push_back(entry->name); });
    EXPECT_EQ(tree->getTwoItemList().size(), 4) << "all are open at first";

    tree->GotoTree(101);
    EXPECT_EQ(shown(), "竞技* 竞技场* 巅峰竞技场 战力 ");
    Step();
    Picture("Tree");
    const auto click = [&](size_t heading) { UiDriver::Click(*tree->getOneItemList()[heading]->Owner()); };
    told.clear();
    click(1);
    // Opening a heading also selects its first entry, so one click makes two calls, the heading's
    // first.
    EXPECT_THAT(told, ElementsAre("战力", "个人战力"));
    EXPECT_EQ(shown(), "竞技 战力* 个人战力* 阵容战力 ");
    click(1);
    EXPECT_EQ(shown(), "竞技 战力 ");

    click(0);
    // The first tap opens the heading and the second closes it, so both headings end up closed.
    UiDriver::ClickAgain();
    EXPECT_EQ(shown(), "竞技 战力 ") << "each tap counts";
    click(0);
    // With feature 75 reported closed, clicking entry 105 leaves the marks on the heading and on
    // 101.
    ViewHooks::Instance().isFeatureOpen = [](int32_t feature) { return feature != 75; };
    UiDriver::Click(*tree->getTwoItemList()[1]->Owner());
    EXPECT_EQ(shown(), "竞技* 竞技场* 巅峰竞技场 战力 ") << "it isn't open yet";
    told.clear();
    UiDriver::Click(*tree->getTwoItemList()[0]->Owner());
    EXPECT_TRUE(told.empty()) << "it is selected already";
    tree->GotoTree(999);
    EXPECT_TRUE(told.empty());
}
