/*
 * Finds the one table row for the current level and round and adds it to our units, the enemies or
 * both, as its type says. CheckCondition decides for each unit whether the row's range means it.
 */
#include "battle/units/FightForceHandle.h"

#include "battle/Battle.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "hero/HeroTables.h"
#include "util/Numbers.h"

#include <fmt/format.h>

namespace
{
constexpr int32_t Careers = 100; // numbers below are careers

enum class Side : int32_t
{
    Ours = 1,
    Enemies = 2,
    Both = 3,
};

void Adjust(const UnitList& units, const AttributeCfg& row)
{
    for (const Character* unit : units)
    {
        if (FightForceHandle::CheckCondition(*unit, row))
        {
            unit->fightForceControl->PlusFightForce(row);
        }
    }
}
} // namespace

void FightForceHandle::Check(Battle& battle)
{
    // Level 110101 in round 2 looks for "110101_2".
    const std::string key = fmt::format("{}_{}", battle.info.CopyID, battle.info.CurrentRound);
    const auto row = AttributeCfgHelper::Instance().GetAttributeCfg(key);
    // Without a row the side is 0, which matches neither test below, so the empty row is never
    // dereferenced.
    const Side side = row ? static_cast<Side>(row->type) : Side{};
    if (side == Side::Ours || side == Side::Both)
    {
        Adjust(battle.units.GetUnitListByCamp(ePlayerCamp::Me, false), *row);
    }
    if (side == Side::Enemies || side == Side::Both)
    {
        Adjust(battle.units.GetUnitListByCamp(ePlayerCamp::Enemy, false), *row);
    }
}

bool FightForceHandle::CheckCondition(const Character& unit, const AttributeCfg& row)
{
    if (row.range.empty())
    {
        return false;
    }
    // A "3" means career 3 and "0" means everyone. A number from 100 up, or text that is no
    // number, is compared with the unit's TemplateId instead.
    const std::optional<int32_t> career = TryParseInt(row.range);
    if (career && *career < Careers)
    {
        return *career == 0 || *career == unit.Force().careerType;
    }
    return unit.TemplateId == row.range;
}
