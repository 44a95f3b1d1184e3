/*
 * Loads views, keeps them by ID, tracks which are shown and gives them their depths. A request
 * goes from GetOrLoad through Load to CopyTemplate, and the new view stands in m_loaded before its
 * Create runs; showing it is a separate step that enters it in m_shown. Placement reads m_maxDepth
 * of the shown views and writes m_minDepth and m_maxDepth, so both have to match the view's
 * panels. An entry in m_shown can outlive its view, so Shown() leaves out the dead ones.
 */
#include "ui/ViewTable.h"

#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "engine/base/Log.h"
#include "engine/ui/Panel.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/TemplateMap.h"
#include "ui/UIUtility.h"
#include "ui/ViewHooks.h"
#include "ui/ViewManager.h"

#include <algorithm>
#include <utility>

using engine::Ref;
using engine::SceneObject;
namespace Log = engine::Log;

// --- loaded

View* ViewTable::Get(ViewID id) const
{
    const auto found = m_loaded.find(id);
    return found == m_loaded.end() ? nullptr : found->second.Get();
}

// A view that is loaded already comes back as it is; the path and the object then have no effect.
View* ViewTable::GetOrLoad(ViewID id, const std::string& templatePath, SceneObject* object)
{
    View* view = Get(id);
    return view || !roots ? view : Load(id, templatePath, object);
}

View* ViewTable::Load(ViewID id, const std::string& templatePath, SceneObject* object)
{
    const ViewDeployData deployed = TemplateMapHelper::Instance().GetPathByViewID(id);
    if (!deployed.isEnable)
    {
        GameFramework::AppFacade::Instance().SendMessageCommandAtNextFrame(
            "ShowFloatTips", ChineseCfgHelper::Instance().GetString("FunctionCloseTips"));
        return nullptr;
    }
    // An object that carries a view is used directly, without a copy. Only when it has none, or no
    // object is given, is the template needed.
    Ref<View> view = object ? object->Get<View>() : nullptr;
    if (!view)
    {
        view = CopyTemplate(id, templatePath.empty() ? deployed.templatePath : templatePath, deployed.luaPath);
    }
    if (!view)
    {
        return nullptr;
    }
    view->m_SelfViewID = id;
    view->m_maxDepth = UIUtility::SetupTargetMinPanel(*view->Owner(), view->m_minDepth, UIViewType::Normal);
    m_loaded[id] = view; // already now: what the view adds to itself goes above these panels
    view->Create();
    // The parent is picked after Create, from the type that the view's properties have by then.
    UIUtility::AddChildToTarget(roots.Of(view->Property().viewType), view->Owner());
    return view.Get();
}

/// Awake, but switched off. Name and class are there before anything wakes.
Ref<View> ViewTable::CopyTemplate(ViewID id, const std::string& templatePath, const std::string& luaPath) const
{
    if (templatePath.empty())
    {
        Log::Error("UIManager::OnLoadViewPrefab load prefab error, path is [{}], viewid : {}", templatePath,
                   EnumName(id));
        return nullptr;
    }
    SceneObject* original = AssetManager::LoadRes<SceneObject>(templatePath, true);
    if (!original)
    {
        Log::Error("[UIManager] OnLoadViewPrefab load prefab fail, view id : {}, prefabPath : {}", EnumName(id),
                   templatePath);
        return nullptr;
    }
    SceneObject* object = SceneObject::CopyDormant(*original);
    object->SetActive(false);
    object->SetName(original->Name());
    object->GetOrAdd<engine::Panel>();

    View* view = object->Get<View>();
    // A view on the template keeps its own class here, so the mismatch further down can arise only
    // when a script path replaces the type.
    const engine::ComponentType* type = view ? &view->Type() : ClassOf(id);
    if (!luaPath.empty())
    {
        ViewHooks::Instance().runScriptFile(luaPath);
        // "ui/shop/ShopView" gives "ShopView". Without a slash rfind returns npos, and npos + 1
        // wraps to 0, so the whole path becomes the name.
        object->SetName(luaPath.substr(luaPath.rfind('/') + 1)); // the script knows its view by it
        type = ViewHooks::Instance().scriptView;
    }
    if (view && &view->Type() != type)
    {
        // Removed at once, so that the object doesn't carry two views when the right class is
        // added below.
        view->RemoveAtOnce();
        view = nullptr;
    }
    if (!view && type)
    {
        view = static_cast<View*>(object->Add(*type));
    }
    if (!view)
    {
        Log::Error("UIManager::OnLoadViewPrefab get View error, Can not found the View in the prefab! prefab path : {}",
                   templatePath);
        object->Destroy();
        return nullptr;
    }
    view->m_SelfViewID = id;
    view->m_templatePath = templatePath;
    object->Wake();
    return view;
}

// A class recorded by RecordClass wins over the one in viewClasses. Null means that neither knows
// the ID, which Destroy takes as the sign of a script's view.
const engine::ComponentType* ViewTable::ClassOf(ViewID id) const
{
    const auto opened = m_classes.find(id);
    if (opened != m_classes.end())
    {
        return opened->second;
    }
    const auto& all = ViewHooks::Instance().viewClasses;
    const auto known = all.find(id);
    return known == all.end() ? nullptr : known->second;
}

void ViewTable::Forget(View& view)
{
    std::erase(m_shown, Ref<View>(&view));
    // Compares the object, not just the ID: if another view has been loaded under the same ID, its
    // entry stays.
    if (Get(view.ID()) == &view)
    {
        m_loaded.erase(view.ID());
    }
}

void ViewTable::Destroy(View& view)
{
    // The reference tells after the script call whether the view still exists, as the script may
    // have destroyed it. Forget runs first, so the script already finds the table without the
    // view.
    const Ref<View> ending = &view;
    Forget(view);
    if (!ClassOf(view.ID()))
    {
        ViewHooks::Instance().callScript("UIManager.DoDestroy", view.ID()); // only scripts open such views
    }
    if (ending)
    {
        view.DoDestroy();
    }
}

// --- on the screen

bool ViewTable::IsShown(ViewID id) const
{
    return std::ranges::any_of(m_shown, [id](const Ref<View>& view) { return view && view->ID() == id; });
}

ViewTable::Views ViewTable::Shown() const
{
    Views shown;
    std::ranges::copy_if(m_shown, std::back_inserter(shown), [](const Ref<View>& view) { return bool(view); });
    return shown;
}

View* ViewTable::Top() const
{
    View* top = nullptr;
    for (const Ref<View>& view : Shown())
    {
        // Strictly greater, so of two views at the same depth the one that was shown earlier wins.
        if (!view->Property().IsStandaloneView() && (!top || view->MinDepth() > top->MinDepth()))
        {
            top = view.Get();
        }
    }
    return top;
}

void ViewTable::Add(View& view)
{
    if (!IsShown(view.ID()))
    {
        // Takes the chance to drop dead entries, which would otherwise pile up in the list.
        m_shown = Shown();
        m_shown.push_back(&view);
    }
}

void ViewTable::Show(View& view)
{
    // Entered before DoShow, so code that runs in it already finds the view among the shown ones.
    Add(view);
    view.DoShow();
}

bool ViewTable::Hide(View* view)
{
    if (!view || !IsShown(view->ID()))
    {
        return false;
    }
    // Taken off the list before the callbacks, so a second Hide from within them returns false
    // instead of running them again.
    std::erase(m_shown, Ref<View>(view));
    view->DoDeactive();
    view->DoHide();
    return true;
}

// --- depths

int32_t ViewTable::NextDepth(UIViewType type) const
{
    // Stays 0 when no view of the type is shown; PlaceOnTop raises that to the bottom of the band.
    // With shown views that end at 12 and 30, the result is 31.
    int32_t next = 0;
    for (const Ref<View>& shown : Shown())
    {
        if (shown->Property().viewType == type)
        {
            next = std::max(next, shown->m_maxDepth + 1);
        }
    }
    return next;
}

void ViewTable::LowerScreens()
{
    Views screens;
    // Goes through all loaded screens, not only the shown ones, so hidden ones keep their place in
    // the order too. If the first ends at 14, the next begins at 15.
    for (const auto& [id, view] : m_loaded)
    {
        if (view && view->Property().viewType == UIViewType::Normal)
        {
            screens.push_back(view);
        }
    }
    std::ranges::stable_sort(screens, {}, [](const Ref<View>& view) { return view->m_minDepth; });
    int32_t depth = ViewManager::NORMAL_VIEW_DEPTH;
    for (const Ref<View>& view : screens)
    {
        Place(*view, depth);
        depth = view->m_maxDepth + 1;
    }
}

// The clamps need NORMAL_VIEW_DEPTH <= FIXED_VIEW_DEPTH <= POPUP_VIEW_DEPTH, as std::clamp is
// undefined with crossed bounds. Pop-ups have a floor but no ceiling.
void ViewTable::PlaceOnTop(View& view)
{
    const UIViewType type = view.Property().viewType;
    int32_t next = NextDepth(type);
    switch (type)
    {
    case UIViewType::Normal:
        if (next > ViewManager::FIXED_VIEW_DEPTH)
        {
            LowerScreens();
            // Asked again, because lowering the screens has changed the m_maxDepth that the first
            // answer came from.
            next = NextDepth(type);
        }
        return Place(view, std::clamp(next, ViewManager::NORMAL_VIEW_DEPTH, ViewManager::FIXED_VIEW_DEPTH));
    case UIViewType::Fixed:
        return Place(view, std::clamp(next, ViewManager::FIXED_VIEW_DEPTH, ViewManager::POPUP_VIEW_DEPTH));
    case UIViewType::PopUp:
        return Place(view, std::max(next, ViewManager::POPUP_VIEW_DEPTH));
    }
}

void ViewTable::Place(View& view, int32_t depth)
{
    depth = view.Property().isStartView ? ViewManager::NORMAL_VIEW_DEPTH : depth;
    // With the depth unchanged the panels are left alone, and m_maxDepth keeps what LayAbove may
    // have added. A start view is pinned to the bottom of the screens' band whatever depth is
    // asked for.
    if (view.m_minDepth != depth)
    {
        view.m_minDepth = depth;
        view.m_maxDepth = UIUtility::SetupTargetMinPanel(*view.Owner(), depth, view.Property().viewType);
    }
}

void ViewTable::PlaceByPriority(View& popUp)
{
    Views others = Shown();
    std::erase_if(others, [&](const Ref<View>& view)
                  { return view == &popUp || view->Property().viewType != UIViewType::PopUp; });
    const auto [bottom, top] =
        std::ranges::minmax_element(others, {}, [](const Ref<View>& view) { return view->m_minDepth; });
    // With no other pop-up both iterators equal end(), so this test has to come before top is
    // dereferenced. Equal priority goes on top.
    if (top == others.end() || popUp.Property().levelPriority >= (*top)->Property().levelPriority)
    {
        PlaceOnTop(popUp);
        return;
    }
    // Laid out downwards from just below the lowest pop-up: if that one begins at 60, this one
    // ends at 59, and SetdownTargetMinPanel yields where it begins. Only the top one's priority
    // was compared.
    popUp.m_maxDepth = std::max((*bottom)->m_minDepth - 1, ViewManager::POPUP_VIEW_MIN_DEPTH);
    popUp.m_minDepth = UIUtility::SetdownTargetMinPanel(*popUp.Owner(), popUp.m_maxDepth, UIViewType::PopUp);
}

void ViewTable::LayAbove(View& view, const SceneObject& child)
{
    // The raised m_maxDepth makes the next child, and views placed later, go above this one.
    view.m_maxDepth = UIUtility::SetupTargetMinPanel(child, view.m_maxDepth, view.Property().viewType);
}
