#pragma once

#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"
#include "ui/ViewTypes.h"

#include <functional>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine
{
class Atlas;
class Button;
class Panel;
class Toggle;
} // namespace engine

/// What views and their parts are put together with. A call that is given no object does nothing.
namespace UIUtility
{

// --- what a template holds

/// The component of the object at a path, or the object itself. Never none: what is missing is logged, and a hidden one
/// takes its place.
template <class T = engine::SceneObject>
T* Find(engine::SceneObject& root, std::string_view path);
/// A direct child of that name, else the first one deeper down.
engine::SceneObject* FindDeepChild(const engine::SceneObject* root, std::string_view name);

/// Puts the child at the parent's origin and into its layer. Given a view, its panels lie above those of the view.
engine::SceneObject* AddChildToTarget(engine::SceneObject* parent, engine::SceneObject* child,
                                      ViewID view = ViewID::Invaild);
/// The same, with the component that drives the child: it is awake at once, also below a hidden screen, and can be
/// filled. None without a parent or child.
template <class Part>
Part* AddPartToTarget(engine::SceneObject* parent, engine::SceneObject* child);

// --- clicks; each replaces the one before

/// On the object at a path, which is a button or has a collider.
void SetClick(engine::SceneObject& root, std::string_view path, std::function<void()> onClick);
/// Shows a hidden button too, unless told otherwise.
void SetButtonEventDelegate(engine::Button* button, std::function<void()> onClick, bool show = true);
void SetToggleEventDelegate(engine::Toggle* toggle, std::function<void()> onChanged);
void SetSceneObjectClickEvent(engine::SceneObject* object, std::function<void(engine::SceneObject&)> onClick);

/// A stream of the button's clicks, absent without a button. The callback runs after the stream's subscribers.
FRP::EventStream<engine::Ref<engine::Button>> BindClickEvt(engine::Button* button, std::function<void()> callback = {});
FRP::EventStream<engine::Ref<engine::Button>> BindClickEvt(engine::SceneObject& root, std::string_view path,
                                                           std::function<void()> callback = {});
/// A stream of the toggle's changes.
FRP::EventStream<engine::Ref<engine::Toggle>> BindClickEvt(engine::Toggle* toggle);

/// Shows the button as pressed or as disabled, for good.
void ChangeButtonState(engine::Button* button, bool isActive);

// --- panels

/// Added to a panel's depth, so that fixed views and pop-ups lie above models and effects.
int32_t GetViewSortOrder(UIViewType type);
/// Above everything.
int32_t GetTopViewSortOrder();
/// On the object and below it, the lowest first.
std::vector<engine::Panel*> GetPanelSorted(const engine::SceneObject& root, bool withInactive = true);
/// Gives the panels the depths from this one on, in their order; returns the one after the last.
int32_t SetupTargetMinPanel(const engine::SceneObject& root, int32_t depth, UIViewType type);
/// Gives them the depths up to this one; returns the one before the first.
int32_t SetdownTargetMinPanel(const engine::SceneObject& root, int32_t depth, UIViewType type);

// --- what lies behind a view's widgets

inline constexpr std::string_view ViewBgName = "ViewBg";

/// Adds something unseen, larger than any screen, that takes all clicks on what is further back.
engine::SceneObject* AddScreenCollider(engine::SceneObject& parent, std::string_view name);
/// Covers the whole screen behind the view's widgets, with a dark mask or, without a sprite's name, with nothing to be
/// seen. A template that brings its own "ViewBg" only gets the click.
void AddColliderBgToTarget(View& view, const std::string& maskSprite, engine::Atlas* atlas,
                           std::function<void(engine::SceneObject&)> onClick);
void RemoveColloderBgInTarget(const View& view);
/// What the player clicks there; none when the view has no such thing.
engine::SceneObject* GetViewBgClickObject(const View& view);

namespace detail
{
/// Logs what the template lacks, and makes a hidden object for it.
engine::SceneObject& StandIn(engine::SceneObject& root, std::string_view path, std::string_view wanted);
} // namespace detail

} // namespace UIUtility

template <class T>
T* UIUtility::Find(engine::SceneObject& root, std::string_view path)
{
    if constexpr (std::is_same_v<T, engine::SceneObject>)
    {
        engine::SceneObject* object = root.FindChild(path);
        return object ? object : &detail::StandIn(root, path, "object");
    }
    else
    {
        T* component = root.Get<T>(path);
        return component ? component : detail::StandIn(root, path, T::StaticType().name).template Add<T>();
    }
}

template <class Part>
Part* UIUtility::AddPartToTarget(engine::SceneObject* parent, engine::SceneObject* child)
{
    if (!parent || !child)
    {
        return nullptr;
    }
    Part* const part = child->GetOrAdd<Part>(); // below an inactive parent it would only wake when that is shown
    AddChildToTarget(parent, child);
    return part;
}
