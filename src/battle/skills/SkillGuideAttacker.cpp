/*
 * Holds the skill manager, attacker, target and skill of one guided attack together. Updates
 * change none of them.
 */
#include "battle/skills/SkillGuideAttacker.h"

#include "battle/units/Character.h"

// The target is a pointer and is stored without a check, so it may be null.
SkillGuideAttacker::SkillGuideAttacker(SkillMgr& skills, Character& attacker, Character* target,
                                       std::shared_ptr<SkillCfgWraper> skill)
    : m_skillMgr(skills), m_attacker(attacker), m_target(target), m_skill(std::move(skill))
{
}

void SkillGuideAttacker::OnUpdate() {}
