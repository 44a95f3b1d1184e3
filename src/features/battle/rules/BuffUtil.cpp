/*
 * Puts buffs on a unit, each only if the calculator lets it take hold. Both list versions end in
 * AddBuffToTarget, one id after the other, so every id is decided by itself. LoadBuffer stands
 * apart: it fetches an effect object from the battle pool.
 */
#include "battle/rules/BuffUtil.h"

#include "battle/rules/BattleCalculator.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffTables.h"
#include "battle/units/Character.h"
#include "core/Pools.h"
#include "util/Numbers.h"

#include <algorithm>
#include <iterator>

namespace BuffUtil
{

void AddBuffToTarget(Character* attacker, Character& target, int32_t buffId, int32_t level)
{
    const auto buffs = target.m_BuffMgr; // the buff may end the unit
    const auto cfg = buffId < 1 ? nullptr : BuffCfgMgr::GetBuffCfgById(buffId, level);
    // Ids below 1 and ids without a row stop here, before the calculator needs a row to read.
    if (buffs && cfg && BattleCalculator::CalculateBuffActivePercent(*cfg, level, target.Force()))
    {
        buffs->AddBuffer(attacker, buffId, level);
    }
}

void AddBuffsToTarget(Character* attacker, Character& target, const std::vector<int32_t>& buffIds, int32_t level)
{
    if (target.IsDie())
    {
        return;
    }
    for (const int32_t id : buffIds)
    {
        AddBuffToTarget(attacker, target, id, level);
    }
}

void AddBuffsToTarget(Character* attacker, Character& target, const std::vector<std::string>& buffIds, int32_t level)
{
    std::vector<int32_t> ids;
    std::ranges::transform(buffIds, std::back_inserter(ids), ParseInt);
    AddBuffsToTarget(attacker, target, ids, level);
}

engine::SceneObject* LoadBuffer(const std::string& effectId)
{
    // The id "fire" loads "Assets/Prefab/Buffer/fire.prefab".
    return effectId.empty()
               ? nullptr
               : Pools::CreateFromBattlePool("Assets/Prefab/Buffer/" + effectId + ".prefab", nullptr, true, false);
}

} // namespace BuffUtil
