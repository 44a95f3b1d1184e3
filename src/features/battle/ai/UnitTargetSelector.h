#pragma once

#include "battle/units/UnitList.h"

/// Whom a unit attacks. None when there is nobody.
namespace UnitTargetSelector
{
bool HasMoreEnemy(const Character& unit);
/// The nearest along the battle's axis, from its own side when it is confused. Among those that are about as near the
/// ones that the condition names are passed over.
Character* FindViewRangeNearestTarget(Character& unit, const Condition& isPassedOver = {});
/// The same; a taunted unit finds itself.
Character* FindLaughedBuffTarget(Character& unit, const Condition& isPassedOver = {});
} // namespace UnitTargetSelector
