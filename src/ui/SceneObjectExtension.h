#pragma once

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <ranges>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class Camera;
class EventCamera;
class EventListener;
class TweenPosition;
class Widget;
} // namespace engine

/// How views reach into their scene objects. Every call takes an absent object and then answers none, false or nothing.
namespace SceneObjectExtension
{
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;

// --- looking up

/// The object at a path such as "offset/ButtonBack".
SceneObject* FindCom(const SceneObject* root, std::string_view path);
/// A component of the object at a path.
template <class T>
T* FindThenScript(const SceneObject* root, std::string_view path)
{
    return root ? root->Get<T>(path) : nullptr;
}
/// The first of that name (or path) at any depth below the root. Those that can be seen come first if asked for.
SceneObject* FindChildRecursive(const SceneObject* root, std::string_view name, bool isVisible = false);
std::vector<SceneObject*> GetAllChild(const SceneObject* object);
/// The components of a type on the direct children.
template <class T>
std::vector<T*> GetAllChildComponent(const SceneObject* object)
{
    std::vector<T*> components;
    for (const SceneObject* child : GetAllChild(object))
    {
        if (T* component = child->Get<T>())
        {
            components.push_back(component);
        }
    }
    return components;
}
/// It exists and can be seen: neither it nor an object above it is switched off.
bool IsTruelyActive(const SceneObject* object);
/// Whether the child is the ancestor itself or lies anywhere below it. The call gets every object on the way up, the
/// child first.
bool isAncestor(const SceneObject* ancestor, const SceneObject* child,
                const std::function<void(const SceneObject&)>& traverse = {});

// --- showing and hiding

/// Also tells the guide, which may be waiting for it.
SceneObject* SetVisible(SceneObject* object, bool isVisible);
/// Tells nobody.
SceneObject* FastVisible(SceneObject* object, bool isVisible);

// --- clicks; each handler replaces the one before

/// The listener of the object, or of the one at a path below it; added when missing.
engine::EventListener* GetEvtListener(SceneObject* object, std::string_view path = {});
/// Shows the button and sets what a click on it does; none: nothing.
void SetClickEvent(engine::Component* button, std::function<void()> callback);
/// The same for an object.
void SetOnClick(SceneObject* object, std::function<void(SceneObject&)> click);
void SetOnDrag(SceneObject* object, std::function<void(SceneObject&, Vec2)> drag);

// --- the guide's finger

/// Whether a click on the object would do anything.
bool CanReceiveOnClickEvent(const SceneObject* object);
/// Clicks it, sound included, whatever lies in front; false when nobody heard.
bool CallOnClick(SceneObject* object);
/// Presses it for so many seconds of scaled time, then calls onComplete; false, and the call at once, when it can't be
/// pressed.
bool CallOnPress(SceneObject* object, std::function<void()> onComplete, float seconds);
/// Whether a touch at the screen point would meet the object or something below it; true when no camera shows it, so
/// that nobody waits for that forever.
bool isHit(const SceneObject* object, Vec2 screenPoint, bool is2D);
/// Gives the call what a touch at the screen point would click: the frontmost widget that hears clicks, else whatever
/// stands there in the scene. False when there is nothing.
bool simulateHit(Vec2 screenPoint, const std::function<void(SceneObject&)>& whenHit);
/// Whether its centre is on the screen.
bool isInsideScreen(const SceneObject* object);

// --- cameras

/// The one that draws the object's layer.
engine::Camera* getLayerCam(const SceneObject* object);
/// The same, else the main one of the widgets or of the scene.
engine::Camera* findCam(const SceneObject* object, bool is2D);
/// Lets widget events reach what the camera shows.
engine::EventCamera* AddUICamera(engine::Camera* camera);
/// The object's widget, or a new one in front of everything.
engine::Widget* ReuseOrAddWidget(SceneObject* object);

// --- copies and places

/// A copy beside the original; none for an object at the top of the scene.
SceneObject* CloneGO(SceneObject* origin, bool reset);
/// A copy with the original's layer: where the original is seen, or with reset at the parent's origin.
SceneObject* CloneGO(SceneObject* origin, SceneObject* parent, bool reset);
/// Takes over place, rotation and scale of another object.
void InitTransform(SceneObject* object, const SceneObject* initState);

// --- small movements

void StartTweenAlpha(SceneObject* object, float duration, float alpha, std::function<void()> onFinished = {});
/// Turns about y, to an angle or by one.
void AniRotateToY(SceneObject* object, float angle, float duration, std::function<void()> onFinished = {});
void AniRotateDeltaY(SceneObject* object, float angle, float duration, std::function<void()> onFinished = {});
/// Moves between two local positions. An absent object has arrived at once.
engine::TweenPosition* playWithPos(SceneObject* object, Vec3 from, Vec3 to, float time,
                                   std::function<void()> callback = {});

/// One jump of a bouncing object.
struct Hop
{
    Vec3 way{0};    // from where the object rests
    float time = 0; // up, and the same down again
};
/// Jumps and comes back to rest, once for each.
engine::TweenPosition* BeginDropingEffect(SceneObject* object, std::vector<Hop> hops,
                                          std::function<void()> onFinishedAll = {});
/// Jumps yDelta high within deltaTime; each further jump is damping times as high and long, down to the threshold.
/// None, with a line in the log, unless 0 < damping < 1, 0 < threshold <= yDelta, and time and count are positive.
engine::TweenPosition* BeginDropingEffect(SceneObject* object, float damping, float threshold, uint32_t dropingCount,
                                          float yDelta, float deltaTime, std::function<void()> onFinishedAll = {});

// --- components

/// The object's component. When it has none, it is switched on and gets one.
template <std::derived_from<engine::Component> T>
T* ReuseOrAdd(SceneObject* object)
{
    if (!object)
    {
        return nullptr;
    }
    T* component = object->Get<T>();
    return component ? component : FastVisible(object, true)->Add<T>();
}

/// Takes all components of a type off the object at once.
template <std::derived_from<engine::Component> T>
void DestroyComs(SceneObject* object)
{
    for (T* component : object ? object->GetAll<T>() : std::vector<T*>())
    {
        component->RemoveAtOnce();
    }
}
/// The same, but the last one stays.
template <std::derived_from<engine::Component> T>
void DestroyComsLeaveOne(SceneObject* object)
{
    const std::vector<T*> components = object ? object->GetAll<T>() : std::vector<T*>();
    for (size_t i = 0; i + 1 < components.size(); ++i)
    {
        components[i]->RemoveAtOnce();
    }
}

/// Shows one datum in each child of the container, as far as there are children, and hides those left over. Each child
/// gets a cell component and is named after it: "TeamInfoItem_0".
template <std::derived_from<engine::Component> Cell, std::ranges::input_range Data, class Update>
void UpdateContainer(SceneObject* container, const Data& dataset, Update updateCallback)
{
    if (!container)
    {
        return;
    }
    const std::vector<engine::Ref<SceneObject>> children = engine::detail::RefsTo(container->Children());
    size_t i = 0;
    for (const auto& datum : dataset)
    {
        if (i == children.size())
        {
            return;
        }
        if (SceneObject* child = children[i].Get())
        {
            child->SetActive(true);
            child->SetName(Cell::StaticType().name + "_" + std::to_string(i));
            std::invoke(updateCallback, datum, *ReuseOrAdd<Cell>(child));
        }
        ++i;
    }
    for (; i < children.size(); ++i)
    {
        FastVisible(children[i].Get(), false);
    }
}

} // namespace SceneObjectExtension
