#pragma once

#include "engine/anim/Curve.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <cstdint>

/// How an object shakes: so many times to and fro, after a delay.
struct ShakeSettings
{
    float delay = 0;
    int32_t shakeCount = 4;
    engine::Vec3 shakeRotation{0.5f, 0, 0}; // degrees
    engine::Vec3 shakePosition{0};          // first and second are exchanged: x moves along y
    /// Strength over the whole shake, taken at the start of each turn. Its last key's time is how long it shakes.
    engine::Curve shakeCurve{{{.time = 0, .value = 1}, {.time = 1, .value = 1}}};
};

/// Shakes its object and puts it back as it was.
class ShakeTransformHandler : public engine::Component
{
    COMPONENT(ShakeTransformHandler, engine::Component)

public:
    ShakeSettings settings;

    /// What was shaking before ends first.
    void Shake(ShakeSettings newSettings);
    void ShakeNoParm();
    bool IsShaking() const { return m_isShaking; }

    void OnFrame() override;

private:
    void MoveTo(float strength);

    bool m_isShaking = false;
    float m_waited = 0;
    int32_t m_count = 0;  // of finished turns
    float m_turnTime = 0; // since the present one began
    engine::Quat m_turned{1, 0, 0, 0};
    engine::Vec3 m_moved{0};
};

namespace battle
{
/// The same for a camera.
class CameraShakeHandler : public ShakeTransformHandler
{
    COMPONENT(CameraShakeHandler, ShakeTransformHandler)
};
} // namespace battle

/// Part of an effect: shakes the camera each time the effect is shown.
class CameraShake : public engine::Component
{
    COMPONENT(CameraShake, engine::Component)

public:
    CameraShake() { settings.shakeRotation = {0.8f, 0, 0}; }

    ShakeSettings settings;

    void OnEnabled() override { m_haveEffect = false; }
    void OnFrame() override;

private:
    bool m_haveEffect = false; // since it was shown
};

/// Shakes any object, without turning it. An absent one is passed over.
namespace CameraShakeForLogic
{
void Shake(engine::SceneObject* object, float delay, float totalTime, int32_t count, engine::Vec3 direction);
void Shake(engine::SceneObject* object, float delay, int32_t count, engine::Vec3 position, const engine::Curve& curve);
} // namespace CameraShakeForLogic
