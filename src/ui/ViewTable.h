#pragma once

#include "ui/View.h"
#include "ui/ViewRoots.h"

#include <map>
#include <string>
#include <vector>

/// The loaded views, those on the screen among them, and their depths. What showing one means for the others, the view
/// manager decides.
class ViewTable
{
public:
    using Views = std::vector<engine::Ref<View>>;

    /// Until there are roots, no view can be loaded.
    ViewRoots roots;

    // --- loaded

    View* Get(ViewID id) const;
    /// The template's path goes before that of the view table; an object that is a view already needs none. None, with
    /// a line in the log or a toast, when it can't be loaded or is closed to the player.
    View* GetOrLoad(ViewID id, const std::string& templatePath = {}, engine::SceneObject* object = nullptr);
    std::vector<std::pair<ViewID, engine::Ref<View>>> All() const { return {m_loaded.begin(), m_loaded.end()}; }
    /// The view lives on without the table.
    void Forget(View& view);
    void Destroy(View& view);
    /// For an entry whose object somebody else has destroyed.
    void DropDead(ViewID id) { m_loaded.erase(id); }

    /// The class that loading gives to the view; none when only the scripts can make it.
    const engine::ComponentType* ClassOf(ViewID id) const;
    void RecordClass(ViewID id, const engine::ComponentType& type) { m_classes.emplace(id, &type); }

    // --- on the screen

    bool IsShown(ViewID id) const;
    /// In the order in which they appeared; safe to walk while views come and go.
    Views Shown() const;
    /// The frontmost of those that can be the current one.
    View* Top() const;
    /// It counts as shown from now on, though it may still be hidden.
    void Add(View& view);
    void Show(View& view);
    /// False when it wasn't shown.
    bool Hide(View* view);

    // --- depths

    /// Above the others of its type. One that is shown already climbs above itself.
    void PlaceOnTop(View& view);
    void Place(View& view, int32_t depth);
    /// A pop-up goes below all others when the top one has a higher priority.
    void PlaceByPriority(View& popUp);
    /// Lays an object's panels above those of the view.
    static void LayAbove(View& view, const engine::SceneObject& child);

private:
    View* Load(ViewID id, const std::string& templatePath, engine::SceneObject* object);
    int32_t NextDepth(UIViewType type) const;
    /// Screens climb with each way back. Once they fill their band, all of them begin anew, in the same order.
    void LowerScreens();
    engine::Ref<View> CopyTemplate(ViewID id, const std::string& templatePath, const std::string& luaPath) const;

    std::map<ViewID, engine::Ref<View>> m_loaded;
    std::map<ViewID, const engine::ComponentType*> m_classes; // of views that code has opened
    Views m_shown;
};
