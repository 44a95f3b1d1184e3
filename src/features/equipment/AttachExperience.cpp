/*
 * Walks along the levels of equipment, whose rows name their neighbours in preId and nextId:
 * backwards to add up what was spent, forwards to spend more or to price what is left. A level
 * that the table lacks ends a walk before its first step.
 */
#include "equipment/AttachExperience.h"

#include "playerdata/EquipDataHolder.h"
#include "tables/role/RoleTables.h"

#include <algorithm>

using CONFIG_role::EquipAttachCfg;

int32_t AttachExperience(const EquipItem& piece, const TableRows<EquipAttachCfg>& levels)
{
    int32_t experience = piece.exp;
    auto level = levels.Find(piece.level);
    for (size_t i = 0; level && i < levels.size(); ++i) // no further, should the table go in a circle
    {
        level = levels.Find(level->preId);
        experience += level ? level->needExp : 0;
    }
    return experience;
}

Attached Attach(const TableRows<EquipAttachCfg>& levels, int32_t level, int32_t exp, int32_t added)
{
    Attached result{.level = levels.Find(level), .exp = exp};
    for (size_t i = 0; result.level && i < levels.size(); ++i)
    {
        const auto next = levels.Find(result.level->nextId);
        if (!next)
        {
            result.exp = 0;
            break;
        }
        // Only what the level still takes is used and paid for. If it needs 100, has 80 and gets
        // 50, then 20 are used and 30 go on to the next level. What is left over at the top costs
        // nothing.
        const int32_t used = std::min(added, std::max(result.level->needExp - result.exp, 0));
        result.coins += int64_t{used} * result.level->needCoin;
        added -= used;
        result.exp += used;
        if (result.exp < result.level->needExp)
        {
            break;
        }
        result.exp = 0;
        result.level = next;
    }
    return result;
}

AttachRest RestOfAttach(const TableRows<EquipAttachCfg>& levels, int32_t level, int32_t exp)
{
    AttachRest rest{.top = levels.Find(level)};
    int64_t missing = -exp;
    for (size_t i = 0; rest.top && i < levels.size(); ++i)
    {
        const auto next = levels.Find(rest.top->nextId);
        if (!next)
        {
            break;
        }
        missing += rest.top->needExp;
        rest.top = next;
    }
    // Levels that need 100 and 200, with 29 there already, leave 271 missing. That is 162.6, so
    // 163 gold.
    rest.gold = static_cast<int32_t>((std::max<int64_t>(missing, 0) * 3 + 4) / 5); // 0.6 for each point, rounded up
    return rest;
}
