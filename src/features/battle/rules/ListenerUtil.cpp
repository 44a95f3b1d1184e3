/*
 * Carries out what listeners ask for: finds the units that a row means, gives them buffs, and
 * takes stacks away or visits them. GetBufferTargets turns the row's numbers into enums for
 * ListenerTargetSelector, and ListenerTrigger runs an action on each unit found. The functions
 * that work on buffs already present go through ForEachRow, which supplies the unit's BuffMgr and
 * the row of each buff at the given level.
 */
#include "battle/rules/ListenerUtil.h"

#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffTables.h"
#include "battle/rules/BuffUtil.h"
#include "battle/rules/ListenerArguments.h"
#include "battle/rules/ListenerTargetSelector.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/Character.h"
#include "engine/base/Log.h"
#include "tables/CellParsers.h"
#include "tables/battle/BattleTables.h"

#include <algorithm>

namespace
{
// Asks for count removals, one at a time. With two buffs present and a count of 3 it goes to the
// first, the second and the first again; with a single buff, all three go to that one. A negative
// count removes nothing, which AdjustBufferCount relies on.
void RemoveStacksOf(const CONFIG_battle::BufferCfg& cfg, int32_t count, BuffMgr& buffs)
{
    // A copy, so that the removals below can't disturb the list they walk through.
    const std::vector<Buffer> present = buffs.GetBufferWithId(cfg.Id).buffers;
    for (size_t i = 0; !present.empty() && i < static_cast<size_t>(std::max(count, 0)); ++i)
    {
        // One buff may hold them all.
        buffs.RemoveBuffer(present[i < present.size() ? i : 0], cfg);
    }
}

/// Without buffs, which a unit lacks once it has left, and without the row of a buff there is nothing to do.
void ForEachRow(Character& unit, const std::vector<int32_t>& buffIds, int32_t level,
                const std::function<void(BuffMgr&, const CONFIG_battle::BufferCfg&, int32_t buffId)>& action)
{
    const auto buffs = unit.m_BuffMgr;
    for (const int32_t id : buffIds)
    {
        if (const auto cfg = buffs ? BuffCfgMgr::GetBuffCfgById(id, level) : nullptr)
        {
            action(*buffs, *cfg, id);
        }
    }
}
} // namespace

namespace ListenerUtil
{

std::vector<eTriggerDataType> StringParseToEnumList(std::string_view text)
{
    std::vector<eTriggerDataType> types;
    for (const std::string_view part : SplitCell(text, '|'))
    {
        // Empty parts are passed over without a word, so a doubled or trailing '|' does no harm.
        if (part.empty())
        {
            continue;
        }
        if (const auto type = ParseEnum<eTriggerDataType>(part))
        {
            types.push_back(*type);
        }
        else
        {
            // Logs the whole cell, so that the row can be found, and goes on with the parts that
            // remain.
            engine::Log::Error("[解析ListenerCfg中的触发类型错误，错误值：{}]", text);
        }
    }
    return types;
}

// Only the two range types may have a fraction; the others need a whole number. A cell that
// doesn't parse throws std::invalid_argument, even where the select type makes no use of the
// value, because GetBufferTargets reads it before the selection starts.
float GetBufferTargetParam(const CONFIG_battle::ListenerCfg& cfg)
{
    const auto type = static_cast<eListenerTargetType>(cfg.selectTargetType);
    ListenerArguments parameters(cfg.selectTargetParam);
    const bool isRange =
        type == eListenerTargetType::SELF_CENTER_RANGE || type == eListenerTargetType::TARGET_CENTER_RANGE;
    return isRange ? parameters.Float() : static_cast<float>(parameters.Int());
}

UnitList GetBufferTargets(Character& attacker, Character* target, const CONFIG_battle::ListenerCfg& cfg)
{
    return ListenerTargetSelector::FindBufferTargetList(attacker, target, static_cast<eTargetType>(cfg.targetType),
                                                        static_cast<eListenerTargetType>(cfg.selectTargetType),
                                                        GetBufferTargetParam(cfg));
}

void ListenerTrigger(Character& attacker, Character* target, const CONFIG_battle::ListenerCfg& cfg,
                     const std::function<void(Character& unit)>& action)
{
    // The list is settled before the first action runs, so an action that changes life or attack
    // doesn't alter who is reached.
    for (Character* unit : GetBufferTargets(attacker, target, cfg))
    {
        action(*unit);
    }
}

void ListenerTriggerBuffs(Character& attacker, Character* target, const CONFIG_battle::ListenerCfg& cfg,
                          const std::vector<int32_t>& buffIds, int32_t level)
{
    ListenerTrigger(attacker, target, cfg,
                    [&](Character& unit) { BuffUtil::AddBuffsToTarget(&attacker, unit, buffIds, level); });
}

int32_t GetStatusCount(const Character* unit, RoleStatusEnum status, const std::string& param)
{
    // Counts entries whose param is exactly the same; three equal ones give 3.
    return unit ? static_cast<int32_t>(
                      std::ranges::count(unit->statusControl->GetStatusList(status), param, &RoleStatus::param))
                : 0;
}

// Brings each of the buffs to count stacks, whether that means adding or removing. The level picks
// the row that is counted as well as the buffs that are added.
void AdjustBufferCount(int32_t count, Character& attacker, Character& unit, const std::vector<int32_t>& buffIds,
                       int32_t level)
{
    ForEachRow(unit, buffIds, level,
               [&](BuffMgr& buffs, const CONFIG_battle::BufferCfg& cfg, int32_t buffId)
               {
                   BufferOutput present;
                   // At most one of the two steps below does anything. For a count of 5 with 3
                   // present, missing is 2: two are added and the removal gets -2. For a count of
                   // 1 with 3 present, missing is -2: the loop is skipped and two are removed.
                   const int32_t missing = count - buffs.GetBufferOverlappingCount(present, cfg);
                   for (int32_t i = 0; i < missing; ++i)
                   {
                       BuffUtil::AddBuffsToTarget(&attacker, unit, std::vector{buffId}, level);
                   }
                   RemoveStacksOf(cfg, -missing, buffs);
               });
}

// Takes count stacks off each buff named, not count in all: 2 with three ids asks for up to six
// removals.
void RemoveStacks(int32_t count, Character& unit, const std::vector<int32_t>& buffIds, int32_t level)
{
    ForEachRow(unit, buffIds, level,
               [&](BuffMgr& buffs, const CONFIG_battle::BufferCfg& cfg, int32_t)
               { RemoveStacksOf(cfg, count, buffs); });
}

void ForEachBuffer(Character& unit, const std::vector<int32_t>& buffIds, int32_t level,
                   const std::function<void(BuffMgr&, const Buffer&, const CONFIG_battle::BufferCfg&)>& action)
{
    ForEachRow(unit, buffIds, level,
               [&](BuffMgr& buffs, const CONFIG_battle::BufferCfg& cfg, int32_t)
               {
                   for (const Buffer& buffer : buffs.GetBufferWithId(cfg.Id).buffers)
                   {
                       action(buffs, buffer, cfg);
                   }
               });
}

} // namespace ListenerUtil
