/*
 * Puts off the start to the first update in which the effect runs and the owner is found, then
 * calls initMove once and OnMove on each unpaused update. A set m_owner marks that the start is
 * done, so SetTarget has to come before it. A pause clears both units, and the next run needs its
 * target anew.
 */
#include "battle/skills/TargetMoveEvent.h"

#include "battle/units/Character.h"

COMPONENT_TYPE(TargetMoveEvent)
{
    type.Group(engine::FrameGroup::Effects);
}

void TargetMoveEvent::SetTarget(Character& target, std::weak_ptr<const BaseEffect> effect)
{
    m_target = &target;
    SetEffect(std::move(effect));
}

void TargetMoveEvent::OnUpdate(float deltaTime)
{
    if (!IsEffectRunning())
    {
        return;
    }
    if (!m_owner)
    {
        m_owner = FindOwner();
        if (!m_owner)
        {
            return;
        }
        if (m_target)
        {
            initMove(*m_owner, *m_target);
        }
    }
    if (!IsPaused(*m_owner))
    {
        OnMove(*m_owner, deltaTime);
    }
}

void TargetMoveEvent::OnPause()
{
    MoveEvent::OnPause();
    m_owner = nullptr;
    m_target = nullptr;
}
