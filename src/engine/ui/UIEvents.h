#pragma once

#include "engine/base/Math.h"
#include "engine/input/Input.h"

#include <functional>

namespace engine
{

class EventCamera;
class SceneObject;

/// What a component hears of touches and keys on its object, when its class derives from this one too. Which events
/// need an enabled collider stands at EventListener.
class UIEventReceiver
{
public:
    virtual ~UIEventReceiver() = default;

    virtual void OnClick() {}
    virtual void OnDoubleClick() {}
    virtual void OnSubmit() {}
    virtual void OnPress(bool /*pressed*/) {}
    virtual void OnHover(bool /*over*/) {}
    virtual void OnSelect(bool /*selected*/) {}
    virtual void OnTooltip(bool /*shown*/) {}
    virtual void OnScroll(float /*movement*/) {}
    virtual void OnKey(KeyCode /*key*/) {}
    virtual void OnText(const std::string& /*typed*/) {}
    virtual void OnDragStart() {}
    virtual void OnDragEnd() {}
    virtual void OnDrag(Vec2 /*movement, in UI units*/) {}
    virtual void OnDragOver() {}
    virtual void OnDragOut() {}
    virtual void OnDrop(SceneObject& /*dropped*/) {}
};

enum class InputKind
{
    Mouse,
    Touch,
    Controller,
};

/// Who gets the touches, and where the last one was.
namespace UIEvents
{
Vec3 LastWorldPoint();
/// Of the last touch, in screen pixels.
Vec2 LastPosition();
InputKind Kind();
/// In screen pixels; a touch that moves further becomes a drag.
constexpr float DragThreshold = 10;
/// The frontmost object under a screen point that would get its events, or none.
SceneObject* ObjectAt(Vec2 screenPoint);
/// A handler has acted on the present touch (a hold): no click follows.
void UseUpTouch();
/// What the player taps at present hears him again only after a pause, so that a double tap pays once. All requests to
/// the server do this.
void OneTapIsEnough();
/// It does after all, as where levels come by tapping.
void EachTapIsMeant();
/// Seconds in which a player could see the screen change: a long frame shows no more than others.
double TimeShown();
/// Does all that a tap on the object does.
void Click(SceneObject& object);
/// The object that gets the keys.
SceneObject* Selected();
void Select(SceneObject* object);
/// The default click sound, played for buttons without a sound of their own.
void SetClickSound(std::function<void()> play);

/// Used by the frame loop: step 9.
void Run();
/// Used by the frame loop: what is pressed hears of its release. Before the application pauses.
void EndPresses();
/// Used by the scene: the same for what lies in a tree that is about to be destroyed.
void EndPressesIn(const SceneObject& tree);
/// Used by the frame loop: nothing pressed or selected.
void Reset();
} // namespace UIEvents

} // namespace engine
