/*
 * Creators for summoned units, all of which return null without reading the config or the
 * position. The helpers for transform, skills and AI change nothing on the characters they
 * receive.
 */
#include "battle/units/SummonCreator.h"

namespace SummonCreator
{

Character* Create(Character&, Character&, const std::string&, int32_t, const PositionParameters&)
{
    return {};
}

Character* CreateAttackSummon(Character&, Character&, const CONFIG_battle::Summon&, const PositionParameters&)
{
    return {};
}

Character* CreateRunSummon(Character&, Character&, const CONFIG_battle::Summon&, const PositionParameters&)
{
    return {};
}

Character* CreateCharacter(Character&, Character&, const CONFIG_battle::Summon&, ePlayerCamp, bool)
{
    return {};
}

// Only the first character comes by non-const reference, so it is the one that a change here could
// reach; the others are there to be read.
void SetTransformInfo(Character&, const Character&, const CONFIG_battle::Summon&, const Character&,
                      const PositionParameters&)
{
}

void SetRunTransformInfo(Character&, const Character&, const CONFIG_battle::Summon&, const PositionParameters&) {}

void AddSkills(Character&, Character&, const CONFIG_battle::Summon&) {}

void AddAttackAI(Character&, const CONFIG_battle::Summon&) {}

void AddRunAI(Character&, Character&, float, float) {}

} // namespace SummonCreator
