#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <functional>

namespace engine
{

class Camera;

/// On the object "UI Root" with its child "Camera". The design screen is 1138 x 640, origin in its middle.
class UIRoot : public Component
{
    COMPONENT(UIRoot, Component)

public:
    static constexpr float DesignWidth = 1138;
    static constexpr float DesignHeight = 640;

    static UIRoot* Current();
    /// Height of the screen in UI units.
    float ActiveHeight() const;
    /// UI units per pixel.
    float PixelSizeAdjustment() const;
    /// Screen size in UI units.
    Vec2 ScreenSize() const;
};

/// Lets a camera's colliders, 3D ones too, receive widget events; the greatest camera depth is asked first.
class EventCamera : public Component
{
    COMPONENT(EventCamera, Component)

public:
    static EventCamera* Main();
    static EventCamera* Current();
    static EventCamera* OfLayer(int32_t layer);
    Camera* GetCamera() const;
};

enum class InputKind
{
    Mouse,
    Touch,
    Controller,
};

/// Who gets the touches, and what they last hit.
namespace UIEvents
{
Vec3 LastWorldPoint();
SceneObject* LastHit();
InputKind Kind();
/// In screen pixels; a touch that moves further becomes a drag.
float DragThreshold();
void SetDragThreshold(float pixels);
/// The frontmost object under a screen point that would get its events, or none.
SceneObject* ObjectAt(Vec2 screenPoint);
/// A handler has acted on the present touch (a hold): no click follows.
void UseUpTouch();
/// The default click sound, played for buttons without a sound of their own.
void SetClickSound(std::function<void()> play);
} // namespace UIEvents

} // namespace engine
