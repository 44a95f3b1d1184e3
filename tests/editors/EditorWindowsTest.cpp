/*
 * Checks the windows of the timeline editor: how the manager makes, hides and finds them by name,
 * and how a window is closed by a click. The first test packs a prefab of its own and lets the
 * manager build it, so the component type has to be registered and the prefab packed before ShowUI
 * is called. The second needs no manager and puts its window together from bare objects.
 */
#include "editors/timeline/EventCloseWin.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "editors/timeline/UIBaseEditorUI.h"
#include "engine/ui/EventListener.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"
#include "support/PackedAssets.h"

#include <fmt/format.h>

namespace
{

class NoteWindow : public UIBaseEditorUI
{
    COMPONENT(NoteWindow, UIBaseEditorUI)

public:
    engine::SceneObject* note = nullptr;

private:
    // The prefab has two objects of this name, and the direct child, which comes first, has to be
    // the one found.
    void AwakeBase() override { note = FindTransform("Note"); }
};

} // namespace

COMPONENT_TYPE(NoteWindow) {}

TEST_F(EngineTest, EditorWindowsAreMadeOnceAndFindTheirFirst100ObjectsByName)
{
    LogLines log;
    engine::ComponentType::Register(NoteWindow::StaticType());
    std::string window = "<Object name=\"Window\"><NoteWindow/><Object name=\"Note\"/><Object><Object name=\"Note\"/>";
    // Counting the window itself, Note, the unnamed object and its inner Note, four objects come
    // before Row0. Row95 is therefore the 100th and Row96 the first that the search no longer
    // reaches.
    for (int i = 0; i < 100; ++i)
    {
        window += fmt::format("<Object name=\"Row{}\"/>", i);
    }
    window += "</Object></Object>";
    PackedAssets::PackManifest();
    PackedAssets::Pack({{fmt::format("{}Note.prefab", PlotAnimationEditorUIConfig::UIRootPath), window}});
    engine::SceneObject* const first = engine::SceneObject::Create("First");
    UIBaseEditorUIManager& windows = UIBaseEditorUIManager::Instance();
    auto* const note = static_cast<NoteWindow*>(windows.ShowUI("Note", first));
    ASSERT_TRUE(note);
    EXPECT_EQ(note->note, note->Owner()->Child(0));
    EXPECT_TRUE(note->FindTransform("Row95"));
    EXPECT_FALSE(note->FindTransform("Row96"));

    windows.HideUI("Note");
    EXPECT_FALSE(note->Owner()->IsActive());
    // A second ShowUI wakes the hidden window and ignores the new parent, so it stays below First.
    EXPECT_EQ(windows.ShowUI("Note", engine::SceneObject::Create("Second")), note);
    EXPECT_TRUE(note->Owner()->IsActive());
    EXPECT_EQ(note->Owner()->Parent(), first);

    first->DestroyAtOnce(); // as its scene does
    // The window went with its parent and the manager must not hand out the old pointer. From here
    // on note must not be used, and the next ShowUI builds another window.
    EXPECT_FALSE(windows.GetUI("Note"));
    EXPECT_TRUE(windows.ShowUI("Note", engine::SceneObject::Create("Third")));

    windows.HideUI("Missing");
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              (std::vector<std::string>{"name transform not found Row96", "不存在UIBase Missing"}));
}

TEST_F(EngineTest, AWindowIsClosedByItsButtonAndByATouchBesideIt)
{
    engine::SceneObject* const window = engine::SceneObject::Create("Window");
    for (const char* const name : {"BlackBackgroudSprite", "Close"})
    {
        engine::SceneObject::Create(name, window);
    }
    // The component sits on Close alone, yet a click on either child has to hide the window.
    window->Child(1)->Add<EventCloseWin>()->m_WindowObject = window;
    Step();
    for (engine::SceneObject* const touched : window->Children())
    {
        // The click of the round before has hidden it, and without this the second check would
        // pass by itself.
        window->SetActive(true);
        engine::EventListener::Get(*touched).onClick(*touched);
        EXPECT_FALSE(window->IsActive()) << touched->Name();
    }
}
