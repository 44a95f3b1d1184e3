/*
 * Hooks around the attack formula; the first alters neither force and the second returns 0.
 */
#include "battle/rules/BuffLogicControl.h"

namespace BuffLogicControl
{

void OnBuffAddonBeforeAttackCalculate(Character&, FightForce&, FightForce&) {}

float OnBuffAddonAfterAttackCalculate(Character&, Character&, float)
{
    return {};
}

} // namespace BuffLogicControl
