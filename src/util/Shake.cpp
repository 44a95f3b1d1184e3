/*
 * Shakes objects and cameras by laying a wave of rotation and offset over whatever else moves
 * them. CameraShake and CameraShakeForLogic only pick an object and pass settings to the handler
 * on it; ShakeTransformHandler then waits out the delay and runs the turns in OnFrame. MoveTo
 * remembers the rotation and offset it last applied, so each call replaces its own share of the
 * transform and a call with 0 removes it.
 */
#include "util/Shake.h"

#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "util/UtilHooks.h"

#include <glm/gtc/quaternion.hpp>
#include <utility>

using engine::Camera;
using engine::Vec3;

template <class T>
static void DescribeSettings(engine::TypeBuilder<T>& type)
{
    // Registers a member of the nested settings as if it were a field of T. The lambdas capture
    // the member pointer by value because they outlive this call.
    const auto field = [&](const char* name, auto ShakeSettings::*member)
    {
        using Value = std::decay_t<decltype(std::declval<ShakeSettings>().*member)>;
        type.Field(
            name, [member](const T& shake) { return shake.settings.*member; },
            [member](T& shake, const Value& value) { shake.settings.*member = value; });
    };
    field("delay", &ShakeSettings::delay);
    field("shakeCount", &ShakeSettings::shakeCount);
    field("shakeRotation", &ShakeSettings::shakeRotation);
    field("shakePosition", &ShakeSettings::shakePosition);
    field("shakeCurve", &ShakeSettings::shakeCurve);
}

COMPONENT_TYPE(ShakeTransformHandler)
{
    DescribeSettings(type);
}

void ShakeTransformHandler::Shake(ShakeSettings newSettings)
{
    settings = std::move(newSettings);
    ShakeNoParm();
}

void ShakeTransformHandler::ShakeNoParm()
{
    // Removes the share of a shake still running before the counters start anew. This works after
    // the settings have changed, since MoveTo undoes what it stored.
    MoveTo(0);
    // Without turns or curve length, OnFrame would divide by zero; such settings merely end the
    // running shake.
    m_isShaking = settings.shakeCount > 0 && settings.shakeCurve.LastTime() > 0;
    m_waited = 0;
    m_count = 0;
    m_turnTime = 0;
}

void ShakeTransformHandler::OnFrame()
{
    if (!m_isShaking)
    {
        return;
    }
    const float frameTime = engine::Clock::FrameTime();
    // With a delay of 0.1 and frames of 0.04, three frames pass here and the shaking starts in the
    // fourth.
    if (m_waited < settings.delay)
    {
        m_waited += frameTime;
        return;
    }
    // The curve spans all turns together: a last time of 1 and four turns give 0.25 each.
    const float turnLength = settings.shakeCurve.LastTime() / static_cast<float>(settings.shakeCount);
    m_turnTime += frameTime;
    if (m_turnTime > turnLength)
    {
        // A turn ends with one frame at rest, and the time left over is dropped.
        MoveTo(0);
        m_turnTime = 0;
        ++m_count;
        m_isShaking = m_count < settings.shakeCount;
        return;
    }
    // Up in the first quarter, down through the next two, and up again.
    const float share = m_turnTime / turnLength;
    // Shares of 0.125, 0.25, 0.5 and 0.75 give 0.5, 1, 0 and -1.
    const float wave = share <= 0.25f ? 4 * share : share <= 0.75f ? 2 - 4 * share : 4 * share - 4;
    // The curve is read at the start of the turn, so its strength stays the same throughout one
    // turn.
    MoveTo(wave * settings.shakeCurve.At(static_cast<float>(m_count) * turnLength));
}

/// Takes back what the last call did, so that other movements of the object remain.
void ShakeTransformHandler::MoveTo(float strength)
{
    engine::SceneObject& object = *Owner();
    const engine::Quat turned = engine::FromAngles(settings.shakeRotation * strength);
    const Vec3 position = settings.shakePosition * strength;
    // The first two axes change places: a shakePosition of (1, 0, 0) moves the object along y.
    const Vec3 moved{position.y, position.x, position.z};
    if (turned != m_turned)
    {
        // The old turn sits rightmost in the rotation, so its inverse cancels it there before the
        // new one is applied.
        object.SetRotation(object.Rotation() * glm::inverse(m_turned) * turned);
    }
    if (moved != m_moved)
    {
        object.SetPosition(object.Position() + moved - m_moved);
    }
    // Stored after both updates, which still need the old values.
    m_turned = turned;
    m_moved = moved;
}

namespace battle
{
COMPONENT_TYPE(CameraShakeHandler) {}
} // namespace battle

COMPONENT_TYPE(CameraShake)
{
    DescribeSettings(type);
}

static Camera* ShownCamera()
{
    if (Camera* main = Camera::Main())
    {
        return main;
    }
    Camera* ofBattle = UtilHooks::Instance().battleCamera();
    return ofBattle ? ofBattle : Camera::Current();
}

void CameraShake::OnFrame()
{
    // The flag is set even if no camera is found, so later frames don't try again while it stays
    // set.
    if (std::exchange(m_haveEffect, true))
    {
        return;
    }
    if (Camera* camera = ShownCamera())
    {
        camera->Owner()->GetOrAdd<battle::CameraShakeHandler>()->Shake(settings);
    }
}

void CameraShakeForLogic::Shake(engine::SceneObject* object, float delay, float totalTime, int32_t count,
                                Vec3 direction)
{
    // A flat curve keeps every turn at full strength; 0.6 seconds and three turns make 0.2 seconds
    // each.
    Shake(object, delay, count, direction, engine::Curve({{.time = 0, .value = 1}, {.time = totalTime, .value = 1}}));
}

void CameraShakeForLogic::Shake(engine::SceneObject* object, float delay, int32_t count, Vec3 position,
                                const engine::Curve& curve)
{
    if (object)
    {
        // A handler already on the object is reused, so a new shake replaces the running one
        // instead of adding to it.
        object->GetOrAdd<ShakeTransformHandler>()->Shake({.delay = delay,
                                                          .shakeCount = count,
                                                          .shakeRotation = Vec3(0),
                                                          .shakePosition = position,
                                                          .shakeCurve = curve});
    }
}
