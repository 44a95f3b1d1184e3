#pragma once

#include "battle/BattleEnums.h"
#include "battle/units/UnitList.h"

/// The rules by which skills and listeners pick units of a side. The parameter is how many, at least one; for ranges
/// how far.
namespace TargetSelectorUtil
{
using Rule = UnitList (*)(ePlayerCamp camp, Character& attacker, Character* target, float parameter);

// With summons.

/// In no order, also dead ones that are still there.
UnitList GetAllUnitsTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetXAxisNearTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetRealNearDistanceTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetAttackerRangeUnitTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
/// Around the target.
UnitList GetRangeUnitTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);

// Without them; hidden units count.

UnitList GetFarDistanceTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMinHpPercentTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMinHpTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxHpTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxAttackTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxPhysicsAttackTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxSpiritAttackTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxDefenseTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxPhysiqueDefenseTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);
UnitList GetMaxSpiritDefenseTarget(ePlayerCamp camp, Character& attacker, Character* target, float parameter);

/// Along the battle's axis.
float GetXDistance(const Character& source, const Character& target);
float GetDistance(const Character& source, const Character& target);
} // namespace TargetSelectorUtil
