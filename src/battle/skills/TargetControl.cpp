#include "battle/skills/TargetControl.h"

TargetControl::TargetControl(Character& unit) : m_origin(unit) {}

void TargetControl::SetTarget(Character*) {}

Character* TargetControl::GetTarget() const
{
    return {};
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
