/*
 * Offers one add call for each of nine kinds of skill, with calls for cooldown, activation and
 * lookup beside them. No add call stores its skill, so a lookup by id gives an empty Skill and
 * both active checks answer false.
 */
#include "battle/skills/SkillBox.h"

void SkillBox::AddNormal(Skill) {}

void SkillBox::AddUnique(Skill) {}

void SkillBox::AddStart(Skill) {}

void SkillBox::AddMagic(Skill) {}

void SkillBox::AddEnter(Skill) {}

void SkillBox::AddDie(Skill) {}

void SkillBox::AddBeginBattle(Skill) {}

void SkillBox::AddAuto(Skill) {}

void SkillBox::AddPassive(Skill) {}

void SkillBox::UpdateCD(float) {}

bool SkillBox::IsAutoSkillActive()
{
    return {};
}

bool SkillBox::IsANormalActive() const
{
    return {};
}

void SkillBox::ActiveAutoSkill() {}

void SkillBox::ActiveSkill(const std::string&) {}

SkillBox::Skill SkillBox::GetSkillById(const std::string&) const
{
    return {};
}

void SkillBox::ChangeAllSkillEffect(bool) {}

void SkillBox::ClearAllSkill() {}
