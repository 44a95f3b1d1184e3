/*
 * Lets buffs change a hit at two points. Before the formula, the attacker's buffs alter the copied
 * sheets through its BuffCalculateControl; afterwards, the target's status events lower or change
 * the damage in a chain.
 */
#include "battle/rules/BuffLogicControl.h"

#include "battle/rules/BuffMgr.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "util/Numbers.h"

// Each share is taken from what earlier ones left: two shares of 0.5 bring a defence of 200 to
// 100, then to 50, not to 0.
static void ReduceBy(int32_t& defence, double share)
{
    defence -= ToInt(static_cast<float>(defence) * static_cast<float>(share));
}

namespace BuffLogicControl
{

void OnBuffAddonBeforeAttackCalculate(Character& attacker, FightForce& attackerSheet, FightForce& targetSheet)
{
    const auto buffs = attacker.m_BuffMgr;
    if (!buffs)
    {
        return;
    }
    const BuffCalculateControl& control = buffs->CalculateControl();
    control.Execute(eBuffType::CRITICAL,
                    [&](double critical)
                    {
                        // Replaces the value, so the last such buff counts, whereas the hurt below
                        // adds up.
                        attackerSheet.critical = ToInt(critical);
                        targetSheet.toughness = 0;
                    });
    control.Execute(eBuffType::EXTERN_ATTACK,
                    [&](double hurt) { attackerSheet.attackHurt += static_cast<float>(hurt); });
    control.Execute(eBuffType::PER_REDUCE_PDEFENCE, [&](double share) { ReduceBy(targetSheet.physiqueDef, share); });
    control.Execute(eBuffType::PER_REDUCE_MDEFENCE, [&](double share) { ReduceBy(targetSheet.spiritDef, share); });
}

float OnBuffAddonAfterAttackCalculate(Character& attacker, Character& target, float damage)
{
    for (const StatusEventType type :
         {StatusEventType::DAMAGE_PER_HURT, StatusEventType::DAMAGE_SHIELD, StatusEventType::REDUCE_ATTACK})
    {
        // Each answer is the input of the next type, so the order matters. Without an answer the
        // damage stays as it was.
        damage = target.NotifyStatusEvent(type, {.attacker = &attacker, .damage = damage}).value_or(damage);
    }
    return damage;
}

} // namespace BuffLogicControl
