#pragma once

class Character;
struct FightForce;

/// What buffs do to a hit, before and after its formula.
namespace BuffLogicControl
{
/// The sheets are copies for this hit: it is rolled with them too, since buffs can make it critical.
void OnBuffAddonBeforeAttackCalculate(Character& attacker, FightForce& attackerSheet, FightForce& targetSheet);
/// What is left of the damage.
float OnBuffAddonAfterAttackCalculate(Character& attacker, Character& target, float damage);
} // namespace BuffLogicControl
