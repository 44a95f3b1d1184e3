/*
 * Checks how singleton windows stack, how a page selector clamps or wraps, and which object a name
 * stands for when several share it. The window hooks append to one global string, which the first
 * test empties after the opening phase so that the closing phase can be compared alone.
 */
#include "support/ViewTest.h"
#include "ui/UIBaseModel.h"
#include "ui/UIMgr.h"
#include "ui/UIPage.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"

namespace
{

std::string g_heard;

// The number only makes distinct types: the singleton base is instantiated per window type, so
// each number has its own instance, name and flags.
template <int Number>
class Window : public UISingleton<Window<Number>>
{
public:
    std::string Name() const override { return name; }
    bool VisiableControl() const override { return hidesOthers; }
    void OnBackToMainCity() override { g_heard += name + " back "; }
    void OnOpenNonFixedUI() override { g_heard += name + " opened "; }
    bool IsMainCityUI() const override { return isMainCity; }

    std::string name;
    bool hidesOthers = false;
    bool isMainCity = false;
};

} // namespace

TEST_F(ViewTest, OlderWindowsLieAboveEachOther)
{
    const auto open = [](IUI& window) { window.Init_IUI(engine::SceneObject::Create("content")); };
    auto& city = Window<1>::Instance();
    auto& editor = Window<2>::Instance();
    auto& box = Window<3>::Instance();
    city.name = "City";
    city.isMainCity = true;
    editor.name = "UIPlotEditor"; // fills the screen, as its table says
    editor.hidesOthers = true;
    box.name = "UIMsgBox";
    open(city);
    open(editor);
    open(box);
    EXPECT_EQ(city.GetDepth(), 1000);
    EXPECT_EQ(editor.GetDepth(), 2000);
    // The message box gets a depth outside the ladder of 1000 and 2000. It doesn't raise the
    // maximum, isn't the top window and reports no opening.
    EXPECT_EQ(box.GetDepth(), 21500);
    EXPECT_EQ(editor.MyRoot()->Get<engine::Panel>()->Depth(), 2000);
    EXPECT_EQ(UIMgr::Instance().UIMaxDepth(), 3000);
    EXPECT_EQ(UIMgr::Instance().GetTopUI(), &editor);
    EXPECT_EQ(std::exchange(g_heard, {}), "City opened UIPlotEditor opened ");

    box.Hide();
    // Closing the window that hides the others tells the city window that it is back. The maximum
    // drops by one window, from 3000 to 2000.
    editor.Hide();
    EXPECT_EQ(g_heard, "City back ");
    EXPECT_EQ(UIMgr::Instance().UIMaxDepth(), 2000);
    EXPECT_NE(&Window<2>::Instance(), nullptr) << "the next one is new";
    EXPECT_FALSE(Window<2>::Instance().IsShow());
    city.Hide();
}

TEST_F(ViewTest, APageSelectorStaysWithinItsRange)
{
    engine::SceneObject* object = engine::SceneObject::Create("Pages");
    // The selector is handed only the parent object, so the buttons and the label have to carry
    // these names to be found.
    for (const char* name : {"leftButton", "rightButton"})
    {
        engine::SceneObject::Create(name, object)->Add<engine::Button>();
    }
    const auto* label = engine::SceneObject::Create("pageLabel", object)->Add<engine::Label>();
    const auto click = [&](const char* button) { object->Get<engine::Button>(button)->Click(); };

    UIPage page(*object, 1, 1);
    page.SetPageRange(3, 5);
    EXPECT_EQ(label->Text(), "3/5");
    // Page 9 is cut to the last page, 5, and the right button can't go beyond it.
    page.SetCurPage(9);
    click("rightButton");
    EXPECT_EQ(page.curPage(), 5);
    // With this flag the ends are joined: right from 5 gives 3, and left from 3 gives 5.
    page.bIsUnrolling = true;
    click("rightButton");
    EXPECT_EQ(page.curPage(), 3);
    click("leftButton");
    EXPECT_EQ(label->Text(), "5/5");
}

TEST_F(ViewTest, ObjectsAreKnownByTheirFirstName)
{
    engine::SceneObject* root = engine::SceneObject::Create("root");
    engine::SceneObject* first = engine::SceneObject::Create("icon", engine::SceneObject::Create("a", root));
    engine::SceneObject::Create("icon", root);
    auto* model = root->Add<UIBaseModel>();
    // The search goes down into a before it reaches the icon directly under root.
    EXPECT_EQ(model->FindTransform("icon"), first);
    EXPECT_FALSE(model->FindTransform("other"));
    first->DestroyAtOnce();
    // A second icon still exists, yet the name doesn't pass to it once the first is gone.
    EXPECT_FALSE(model->FindTransform("icon"));
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}
