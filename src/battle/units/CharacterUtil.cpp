/*
 * Answers yes-or-no questions about units: who can attack, release a skill, or counts as a main
 * player or monster. Each answer is a value-initialised bool, which is false, and no argument is
 * read.
 */
#include "battle/units/CharacterUtil.h"

namespace CharacterUtil
{

bool CanBeAttacked(Character&, Character&, const SkillCfgWraper*)
{
    return {};
}

bool CanIgnoreAttack(Character&, Character&, const SkillCfgWraper*)
{
    return {};
}

bool CanAutoReleaseUniqueSkill(const Character&)
{
    return {};
}

bool CanAutoReleaseMagic(const Character&)
{
    return {};
}

bool CanReleaseProactiveSkill(const Character&)
{
    return {};
}

bool CanReleaseAutoSkill(const Character&)
{
    return {};
}

// The second character comes by pointer and is not dereferenced, so null gives false as well.
bool IsInAttackRange(const Character&, const Character*)
{
    return {};
}

bool IsMainPlayer(const Character&)
{
    return {};
}

bool IsSelfMainPlayer(const Character&)
{
    return {};
}

bool IsMonster(ePlayerType)
{
    return {};
}

bool IsDieWithOutRivival(const Character&)
{
    return {};
}

} // namespace CharacterUtil
