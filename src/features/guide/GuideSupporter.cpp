/*
 * Reads the live UI tree to tell the guide where a target is, which views can be used and how deep
 * a widget lies. Questions about a layer go through ViewsOf, which drops children that are
 * inactive, lack a view or panel, or are on the skip list; AddClickables then drops the locked
 * ones. Nothing is cached, so an answer holds only for the moment of the call.
 */
#include "guide/GuideSupporter.h"

#include "core/GameDebug.h"
#include "engine/ui/Panel.h"
#include "guide/GuidanceView.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <limits>

using engine::Panel;
using engine::SceneObject;

namespace
{

struct LayerView
{
    const View* view;
    int32_t depth;
};

/// What is seen of a layer, in the order of its children.
std::vector<LayerView> ViewsOf(UIViewType layer)
{
    std::vector<LayerView> views;
    const SceneObject* root = UIManager::Instance().Roots().Of(layer);
    // A layer without a root gives an empty list, not a failure.
    for (const SceneObject* child : root ? root->Children() : std::vector<SceneObject*>())
    {
        const View* view = child->IsActiveInHierarchy() ? child->Get<View>() : nullptr;
        const Panel* panel = view ? child->Get<Panel>() : nullptr;
        if (panel && !GuideSupporter::canSkipView(view->ID()))
        {
            views.push_back({view, panel->Depth()});
        }
    }
    return views;
}

void AddClickables(UIViewType layer, std::vector<ViewID>& ids)
{
    for (const LayerView& each : ViewsOf(layer))
    {
        if (!each.view->IsLock())
        {
            ids.push_back(each.view->ID());
        }
    }
}

bool IsClickableIn(UIViewType layer, ViewID view)
{
    std::vector<ViewID> ids;
    AddClickables(layer, ids);
    return std::ranges::find(ids, view) != ids.end();
}

// The null check comes first because a layer's root may be null as well: an object without a
// parent would otherwise match it.
bool IsLayerRoot(const SceneObject* object)
{
    const ViewRoots& roots = UIManager::Instance().Roots();
    return object && (object == roots.Of(UIViewType::Normal) || object == roots.Of(UIViewType::PopUp) ||
                      object == roots.Of(UIViewType::Fixed));
}

} // namespace

TargetOnScreen GuideSupporter::FindTarget(const std::string& name, bool isVisible) const
{
    if (name.empty())
    {
        return {};
    }
    // A step may wait for a touch anywhere; the guide's layer is switched off until it shows.
    const bool mustBeSeen = isVisible && name != GuidanceView::BgWidgetName;
    ViewRoots& roots = UIManager::Instance().Roots();
    // The order decides between equal names: a widget wins over a model. Only a find below the
    // UI's root is marked as 2D.
    for (SceneObject* root : {roots.UIRoot(), roots.UI3DLayerRoot()})
    {
        if (SceneObject* found = SceneObjectExtension::FindChildRecursive(root, name, mustBeSeen))
        {
            return {found, root, root == roots.UIRoot()};
        }
    }
    // The last resort covers the whole scene and isn't given mustBeSeen. If it fails too, both
    // object and root are null, which callers have to check.
    SceneObject* found = SceneObject::Find(name);
    return {found, found ? found->Root() : nullptr, false};
}

bool GuideSupporter::isTargetInsideScreen(const std::string& name) const
{
    return SceneObjectExtension::isInsideScreen(FindTarget(name).object.Get());
}

bool GuideSupporter::IsVisible(const std::string& view) const
{
    const std::optional<ViewID> id = ParseEnum<ViewID>(view, EnumNames::LetterCase::Any);
    if (!id)
    {
        GameDebug::LogWithFormat(engine::LogKind::Warning, "parse view id {} failed! IsVisible return false", view);
    }
    // The id is only read after the check, so a text that can't be parsed gives false.
    return id && IsVisible(*id);
}

bool GuideSupporter::IsVisible(ViewID view) const
{
    return GameUtil::IsVisible(UIManager::Instance().GetView(view));
}

bool GuideSupporter::isNormalView(ViewID view) const
{
    return std::ranges::any_of(ViewsOf(UIViewType::Normal),
                               [view](const LayerView& each) { return each.view->ID() == view; });
}

// Depths aren't compared: a normal view passes when it is seen and unlocked, so several can pass
// at the same time. For the uppermost one use GetCurrentTopNormalViewID.
bool GuideSupporter::IsTopNormalView(ViewID view) const
{
    return IsClickableIn(UIViewType::Normal, view);
}

std::vector<ViewID> GuideSupporter::GetClickables() const
{
    std::vector<ViewID> ids;
    for (const UIViewType layer : {UIViewType::PopUp, UIViewType::Fixed, UIViewType::Normal})
    {
        AddClickables(layer, ids);
    }
    // The list has at least one element, so a caller must compare with Invaild instead of testing
    // for empty.
    return ids.empty() ? std::vector{ViewID::Invaild} : ids;
}

bool GuideSupporter::CheckClickableView(ViewID view) const
{
    if (IsClickableIn(UIViewType::PopUp, view))
    {
        return true;
    }
    // A locked pop-up covers too, since ViewsOf doesn't look at locks; one whose collider mode is
    // None lets touches through. Depths play no part: a single covering pop-up rules out all fixed
    // and normal views, while a usable pop-up has already been accepted above.
    const bool isCovered =
        std::ranges::any_of(ViewsOf(UIViewType::PopUp), [](const LayerView& each)
                            { return each.view->Property().colliderMode != UIViewColliderMode::None; });
    return !isCovered && (IsClickableIn(UIViewType::Fixed, view) || IsClickableIn(UIViewType::Normal, view));
}

ViewID GuideSupporter::GetCurrentTopNormalViewID() const
{
    LayerView top{nullptr, std::numeric_limits<int32_t>::min()};
    for (const LayerView& each : ViewsOf(UIViewType::Normal))
    {
        // With >= the later child wins a tie: of the depths 10, 30, 30 the third view is taken.
        // The start value is the smallest int, so the first view always replaces the empty entry.
        top = each.depth >= top.depth ? each : top;
    }
    return top.view ? top.view->ID() : ViewID::Invaild;
}

// Views listed here are invisible to the layer questions: they are neither clickable nor do they
// cover others. The guide's own view is among them, so its dark layer doesn't make its target
// count as covered.
bool GuideSupporter::canSkipView(ViewID view)
{
    constexpr ViewID SkipTable[] = {ViewID::UIWaiting,    ViewID::NewUIWaiting,   ViewID::GuidanceView,
                                    ViewID::UIGambleMask, ViewID::FloatTips,      ViewID::UI_loading,
                                    ViewID::MsgTips,      ViewID::FightUpTipView, ViewID::UI_BattleUnits,
                                    ViewID::UIDynamicText};
    return std::ranges::find(SkipTable, view) != std::end(SkipTable);
}

// The look callback picks up the panel of an object directly below a layer's root, which is where
// views hang; panels deeper inside a view are ignored. A widget for which no such panel is met
// still gets a value, the smallest int; nullopt is kept for objects outside the UI's root.
std::optional<int32_t> GuideSupporter::is2D(const SceneObject& object)
{
    int32_t depth = std::numeric_limits<int32_t>::min();
    const auto look = [&depth](const SceneObject& each)
    {
        const Panel* panel = IsLayerRoot(each.Parent()) ? each.Get<Panel>() : nullptr;
        depth = panel ? std::max(depth, panel->Depth()) : depth;
    };
    const bool isWidget = SceneObjectExtension::isAncestor(UIManager::Instance().Roots().UIRoot(), &object, look);
    return isWidget ? std::optional(depth) : std::nullopt;
}

bool GuideSupporter::isManaged3D(const SceneObject& object)
{
    return SceneObjectExtension::isAncestor(UIManager::Instance().Roots().UI3DLayerRoot(), &object);
}
