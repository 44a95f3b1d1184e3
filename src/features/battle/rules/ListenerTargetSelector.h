#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/ListenerTypes.h"
#include "battle/units/UnitList.h"

/// Finds the units that a listener means. The target may be none.
namespace ListenerTargetSelector
{
UnitList FindBufferTargetList(Character& attacker, Character* target, eTargetType targetType,
                              eListenerTargetType selectType, float parameter);
UnitList GetSingleTarget(eTargetType targetType, Character& attacker, Character* target);
ePlayerCamp GetTargetCamp(const Character& attacker, const Character* target, eTargetType targetType);
} // namespace ListenerTargetSelector
