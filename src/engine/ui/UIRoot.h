#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIEvents.h"

#include <functional>

namespace engine
{

class Camera;

/// On the object "UI Root" with its child "Camera". The design screen is 1138 x 640, origin in its middle. On a screen
/// of another shape there is more room above and below or at the sides.
class UIRoot : public Component
{
    COMPONENT(UIRoot, Component)

public:
    static constexpr float DesignWidth = 1138;
    static constexpr float DesignHeight = 640;

    /// An object with all that belongs to a root.
    static UIRoot* Create(SceneObject* parent = nullptr);
    static UIRoot* Current();
    /// Height of the screen in UI units.
    static float ActiveHeight();
    /// UI units per pixel.
    static float PixelSizeAdjustment();
    /// Screen size in UI units.
    static Vec2 ScreenSize();

    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ScreenSizeChanged();

    std::function<void()> m_endSubscription;
};

/// Lets a camera's colliders, 3D ones too, receive widget events; the greatest camera depth is asked first.
class EventCamera : public Component
{
    COMPONENT(EventCamera, Component)

public:
    /// The one that is asked first.
    static EventCamera* Main();
    /// The one whose collider's events are being delivered, else the main one.
    static EventCamera* Current();
    static EventCamera* OfLayer(int32_t layer);
    /// Those that can get events now, in the order in which they are asked.
    static std::vector<EventCamera*> All();
    Camera* GetCamera() const;

    void OnEnabled() override;
    void OnDisabled() override;
};

} // namespace engine
