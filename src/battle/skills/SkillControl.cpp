/*
 * Gives each unit a skill box of its own. Lookups by type come back empty, and CanDoSkill answers
 * false.
 */
#include "battle/skills/SkillControl.h"

// The box is made at once, so m_skillBox is not null once the control exists.
SkillControl::SkillControl(Character& unit) : m_unit(unit), m_skillBox(std::make_shared<SkillBox>()) {}

void SkillControl::AddSkill(SkillType, Skill) {}

SkillControl::Skill SkillControl::GetSkillWithType(SkillType) const
{
    return {};
}

std::vector<SkillControl::Skill> SkillControl::GetSkillsWithType(SkillType) const
{
    return {};
}

bool SkillControl::CanDoSkill(const CONFIG_battle::skillEffect&) const
{
    return {};
}
