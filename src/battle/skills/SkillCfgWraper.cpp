/*
 * Takes an effect row, a skill config, a record and a speed without keeping them.
 * CanInterruptSkill answers false for any list of types, an empty one included.
 */
#include "battle/skills/SkillCfgWraper.h"

SkillCfgWraper::SkillCfgWraper(SkillEffectRow, const SkillCfg*) {}

void SkillCfgWraper::SetSkillEffect(SkillEffectRow) {}

void SkillCfgWraper::SetSkillCfg(const SkillCfg*) {}

void SkillCfgWraper::InitSkillDataBySkillRecord(const SkillItem*) {}

bool SkillCfgWraper::CanInterruptSkill(const std::vector<SkillType>&) const
{
    return {};
}

void SkillCfgWraper::SetSkillSpeed(float) {}
