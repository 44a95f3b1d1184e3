/*
 * Remembers the current target of one unit and hands it back on request. The calls that face a
 * target or a direction turn nobody.
 */
#include "battle/skills/TargetControl.h"

#include "battle/units/Character.h"

TargetControl::TargetControl(Character& unit) : m_origin(unit) {}

// The new target replaces the old one without a check, so null is stored like any other value.
void TargetControl::SetTarget(Character* target)
{
    m_target = target;
}

Character* TargetControl::GetTarget() const
{
    return m_target.Get();
}

bool TargetControl::HasTarget()
{
    return {};
}

void TargetControl::SetOriginForward(const Character&) {}

void TargetControl::FaceTarget(const SkillCfgWraper&) {}

void TargetControl::FaceTarget(engine::Vec3) {}

bool TargetControl::FaceForward()
{
    return {};
}
