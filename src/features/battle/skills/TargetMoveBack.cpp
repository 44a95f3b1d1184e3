/*
 * Moves the unit's z back to the value it had on resume, spread over TotalTime after the delay.
 * Each step starts from the present place, so x and y keep what other events do to them. A pause
 * before the end sets z at once.
 */
#include "battle/skills/TargetMoveBack.h"

#include "battle/units/Character.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(TargetMoveBack)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("DelayTime", &TargetMoveBack::DelayTime)
        .Field("TotalTime", &TargetMoveBack::TotalTime);
}

void TargetMoveBack::OnResume()
{
    m_timer.Restart();
    m_owner = FindOwner();
    m_line = m_owner ? m_owner->Position().z : 0;
}

void TargetMoveBack::OnUpdate(float deltaTime)
{
    if (!m_owner || IsPaused(*m_owner))
    {
        return;
    }
    if (const auto time = m_timer.Next(deltaTime, DelayTime, TotalTime))
    {
        engine::Vec3 place = m_owner->Position();
        // Covers the share of the rest that this frame has of the time left: 0.05 s of 0.1 s is
        // half. The cap at 1 keeps a long frame from overshooting.
        place.z += (m_line - place.z) * std::min(deltaTime / (TotalTime - *time), 1.0f);
        m_owner->Owner()->SetPosition(place);
    }
}

void TargetMoveBack::OnPause()
{
    MoveEvent::OnPause();
    Character* const owner = std::exchange(m_owner, nullptr).Get();
    if (owner && !m_timer.IsOver(TotalTime))
    {
        engine::Vec3 place = owner->Position();
        place.z = m_line;
        owner->Owner()->SetPosition(place);
    }
}
