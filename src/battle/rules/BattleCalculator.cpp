/*
 * Battle arithmetic for attacks, cures and buff chances, with a namespace of helpers that give an
 * attack and defence pair. The functions here do not read their inputs: damage and recovery come
 * out as zero, and the buff check as false.
 */
#include "battle/rules/BattleCalculator.h"

void BattleCalculator::CalculateRoundTableProbability(SkillEffectEnum::eBulletType, const FightForce&,
                                                      const FightForce&)
{
}

void BattleCalculator::CalculateAttackRoundTableProbability(const FightForce&, const FightForce&) {}

void BattleCalculator::CalculateCureRoundTableProbability(const FightForce&, const FightForce&) {}

float BattleCalculator::CalculateAttack(const FightForce&, ePlayerType, const FightForce&, ePlayerType,
                                        const SkillCfgWraper&) const
{
    // 0.0f, whichever forces and player types meet.
    return {};
}

int64_t BattleCalculator::CalculateHpRecover(const FightForce&, const FightForce&, const SkillCfgWraper&) const
{
    return {};
}

bool BattleCalculator::CalculateBuffActivePercent(const CONFIG_battle::BufferCfg&, int32_t, const FightForce&)
{
    return {};
}

namespace AtkAndDefFormula
{

AtkAndDef GetAtkAndDef(SkillType, const FightForce&, const FightForce&)
{
    // A value-initialised pair; the skill type does not lead to the magic or the other variant
    // below.
    return {};
}

AtkAndDef GetMagicAtkAndDef(const FightForce&, const FightForce&)
{
    return {};
}

AtkAndDef GetOtherAtkAndDef(const FightForce&, const FightForce&)
{
    return {};
}

} // namespace AtkAndDefFormula
