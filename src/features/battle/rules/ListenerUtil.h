#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/ListenerTypes.h"
#include "battle/rules/TriggerDataEvent.h"
#include "battle/units/UnitList.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace CONFIG_battle
{
struct BufferCfg;
struct ListenerCfg;
} // namespace CONFIG_battle
class BuffMgr;
struct Buffer;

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
                     const std::function<void(Character& unit)>& action);
/// Buffs for them, from the attacker.
void ListenerTriggerBuffs(Character& attacker, Character* target, const CONFIG_battle::ListenerCfg& cfg,
                          const std::vector<int32_t>& buffIds, int32_t level);

/// How often the unit, which may be none, has the status with this strength.
int32_t GetStatusCount(const Character* unit, RoleStatusEnum status, const std::string& param);

/// Gives or takes stacks until the unit has so many of each buff.
void AdjustBufferCount(int32_t count, Character& attacker, Character& unit, const std::vector<int32_t>& buffIds,
                       int32_t level);
/// Takes so many stacks of each buff that the unit has, the oldest first.
void RemoveStacks(int32_t count, Character& unit, const std::vector<int32_t>& buffIds, int32_t level);
/// Each of these buffs that the unit has.
void ForEachBuffer(Character& unit, const std::vector<int32_t>& buffIds, int32_t level,
                   const std::function<void(BuffMgr&, const Buffer&, const CONFIG_battle::BufferCfg&)>& action);
} // namespace ListenerUtil
