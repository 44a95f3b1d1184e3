#pragma once

#include "battle/rules/ListenerTypes.h"
#include "battle/rules/TriggerDataEvent.h"
#include "battle/units/UnitList.h"

#include <cstdint>
#include <functional>
#include <string_view>
#include <vector>

namespace CONFIG_battle
{
struct ListenerCfg;
}

/// What kinds of listeners have in common. Bad data in the row throws.
namespace ListenerUtil
{
/// "SKILL_HIT|ATTACKED"; an unknown name is left out, with a line in the log.
std::vector<eTriggerDataType> StringParseToEnumList(std::string_view text);

/// The number that goes with the row's choice of units: how many, or how far.
float GetBufferTargetParam(const CONFIG_battle::ListenerCfg& cfg);
/// Whom the row means. The target may be none.
UnitList GetBufferTargets(Character& attacker, Character* target, const CONFIG_battle::ListenerCfg& cfg);
void ListenerTrigger(Character& attacker, Character* target, const CONFIG_battle::ListenerCfg& cfg,
                     const std::function<void(Character& attacker, Character& unit)>& action);
/// Buffs for them, from the event's attacker.
void ListenerTriggerBuffs(const TriggerDataEvent& event, const CONFIG_battle::ListenerCfg& cfg,
                          const std::vector<int32_t>& buffIds, int32_t level);
/// Gives or takes stacks until the unit has so many of each buff.
void AdjustBufferCount(int32_t count, Character& attacker, Character& unit, const std::vector<int32_t>& buffIds,
                       int32_t level);
} // namespace ListenerUtil
