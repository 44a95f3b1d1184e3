#pragma once

class Battle;
class Character;
struct AttributeCfg;

/// What some levels add to the attributes of their units, round by round.
namespace FightForceHandle
{
/// When a round begins.
void Check(Battle& battle);
bool CheckCondition(const Character& unit, const AttributeCfg& row);
} // namespace FightForceHandle
