/*
 * Picks units by handing a filter or an order to the unit list of the battle in which the
 * attacker, or the target, stands. The rules share one signature, so that any of them fits into a
 * Rule; what a rule doesn't need stays unnamed. Most are one call to a helper: NearestOnes and
 * GreatestOnes take the parameter as a count, AllWithin as a radius. A rule for the smallest value
 * negates it and uses GreatestOnes.
 */
#include "battle/skills/TargetSelectorUtil.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

namespace
{
bool IsSeen(const Character& unit)
{
    return !unit.IsHide;
}

bool IsAttackable(const Character& unit)
{
    return unit.GetBattle().statusPool.IsAttackable(unit);
}

// Doesn't ask for IsHide, so the nearest ones may include hidden units, unlike those within a
// range.
bool CanBeHit(const Character& unit)
{
    return !unit.IsDie() && IsAttackable(unit);
}

/// The nearest ones of a side and its summons.
template <class Distance>
UnitList NearestOnes(ePlayerCamp camp, const Character& attacker, float count, Distance distance)
{
    // The order must be strict, so equal distances count as neither before the other. The count
    // comes as a float because all rules share one parameter type, hence ToInt.
    return attacker.GetBattle().units.GetTargetsWithCamp(
        camp, ToInt<int32_t>(count),
        [&](const Character& a, const Character& b) { return distance(attacker, a) < distance(attacker, b); },
        CanBeHit);
}

/// Those of a side for whom the value is the greatest.
template <class Value>
UnitList GreatestOnes(ePlayerCamp camp, const Character& attacker, float count, Value value)
{
    // Hands over no filter of its own, so unlike in NearestOnes IsAttackable isn't asked here.
    return attacker.GetBattle().units.GetAliveTargetsWithCamp(
        camp, ToInt<int32_t>(count), [&](const Character& a, const Character& b) { return value(a) > value(b); });
}

UnitList AllWithin(ePlayerCamp camp, const Character& center, float range)
{
    return center.GetBattle().units.GetUnitListByCamp(camp, true,
                                                      [&](const Character& unit) {
                                                          // The edge belongs to the range: with 3, a unit at
                                                          // exactly 3 is taken. The center lies at distance 0,
                                                          // so it can be among the results when its own camp
                                                          // is asked for.
                                                          return IsSeen(unit) && IsAttackable(unit) &&
                                                                 TargetSelectorUtil::GetDistance(center, unit) <= range;
                                                      });
}
} // namespace

namespace TargetSelectorUtil
{

UnitList GetAllUnitsTarget(ePlayerCamp camp, Character& attacker, Character*, float)
{
    // Being seen is the only condition set here; whether a unit can be attacked isn't asked.
    return attacker.GetBattle().units.GetUnitListByCamp(camp, true, IsSeen);
}

UnitList GetXAxisNearTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    // Depth doesn't count: two units equally far along the axis are equal, however far apart they
    // stand across it.
    return NearestOnes(camp, attacker, count, GetXDistance);
}

UnitList GetRealNearDistanceTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    // May choose differently from the rule above. Of one unit 3 along the axis and another 2 along
    // and 4 across, the axis rule prefers the second, this one the first, as 3 is less than about
    // 4.5.
    return NearestOnes(camp, attacker, count, GetDistance);
}

UnitList GetAttackerRangeUnitTarget(ePlayerCamp camp, Character& attacker, Character*, float range)
{
    return AllWithin(camp, attacker, range);
}

UnitList GetRangeUnitTarget(ePlayerCamp camp, Character&, Character* target, float range)
{
    // The target is the center and also leads to the battle, so without one the list is empty. The
    // attacker plays no part.
    return target ? AllWithin(camp, *target, range) : UnitList();
}

UnitList GetFarDistanceTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    // Uses the distance along the axis as the value, so a unit far away only in depth isn't
    // preferred.
    return GreatestOnes(camp, attacker, count, [&](const Character& unit) { return GetXDistance(attacker, unit); });
}

UnitList GetMinHpPercentTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    // Negated, the smallest share becomes the greatest value: -0.2 is above -0.7.
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return -unit.Force().HpPercent; });
}

UnitList GetMinHpTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    // Goes by the life itself and not by its share: 200 of 200 is preferred to 300 of 1000, where
    // the rule above chooses the other way round.
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return -unit.Force().curLife; });
}

UnitList GetMaxHpTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return unit.Force().curLife; });
}

UnitList GetMaxAttackTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count,
                        [](const Character& unit)
                        { return std::max(unit.Force().physiqueAttack, unit.Force().spiritAttack); });
}

UnitList GetMaxPhysicsAttackTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return unit.Force().physiqueAttack; });
}

UnitList GetMaxSpiritAttackTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return unit.Force().spiritAttack; });
}

UnitList GetMaxDefenseTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count,
                        [](const Character& unit)
                        { return std::max(unit.Force().physiqueDef, unit.Force().spiritDef); });
}

UnitList GetMaxPhysiqueDefenseTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return unit.Force().physiqueDef; });
}

UnitList GetMaxSpiritDefenseTarget(ePlayerCamp camp, Character& attacker, Character*, float count)
{
    return GreatestOnes(camp, attacker, count, [](const Character& unit) { return unit.Force().spiritDef; });
}

float GetXDistance(const Character& source, const Character& target)
{
    // Without the sign, units 3 ahead and 3 behind are equally far.
    return std::abs(BattlePositionHelper::DotBattleXDirection(target.Position() - source.Position()));
}

float GetDistance(const Character& source, const Character& target)
{
    // Counts all three axes, so a difference in height adds to it as well.
    return glm::distance(source.Position(), target.Position());
}

} // namespace TargetSelectorUtil
