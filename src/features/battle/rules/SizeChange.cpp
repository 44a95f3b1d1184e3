/*
 * Moves a factor smoothly toward a target, frame by frame, and multiplies the object's scale by
 * the ratio of new to old factor. Start only sets the goal; Update or End changes the size.
 */
#include "battle/rules/SizeChange.h"

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"

#include <cmath>

void SizeChange::Start(engine::SceneObject* object, float factor, float seconds)
{
    m_object = object;
    m_target = factor > 0 ? factor : 1; // nothing comes back from size 0
    m_seconds = seconds;
    m_isRunning = m_target != m_factor;
}

void SizeChange::Update()
{
    constexpr float Near = 1e-5f;
    if (!m_isRunning)
    {
        return;
    }
    const float factor = engine::SmoothDamp(m_factor, m_target, m_velocity, m_seconds, engine::Clock::FrameTime());
    m_isRunning = std::abs(factor - m_target) >= Near;
    // Close enough: land on the target exactly, so no rounding rest remains.
    Apply(m_isRunning ? factor : m_target);
}

void SizeChange::End()
{
    m_isRunning = false;
    Apply(1);
}

void SizeChange::Apply(float factor)
{
    if (m_object)
    {
        // From factor 1.5 to 1.2 the present scale is multiplied by 0.8, which leaves changes by
        // others intact.
        m_object->SetLocalScale(m_object->LocalScale() * (factor / m_factor));
    }
    m_factor = factor;
}
