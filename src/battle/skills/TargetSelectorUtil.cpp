/*
 * Fifteen selectors with one signature, a camp, a unit, a second unit and a float, followed by two
 * distance helpers. The selectors give an empty list and the distances give 0. Nothing is kept
 * between calls.
 */
#include "battle/skills/TargetSelectorUtil.h"

namespace TargetSelectorUtil
{

// Takes a plain float where SkillEffectTargetSelector takes a whole effect row, so it can be
// called without any config.
UnitList GetAllUnitsTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetXAxisNearTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

// The second unit is a pointer here and in the other selectors. It is not read, so null is
// accepted.
UnitList GetRealNearDistanceTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetAttackerRangeUnitTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetRangeUnitTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetFarDistanceTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMinHpPercentTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMinHpTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxHpTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxAttackTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxPhysicsAttackTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxSpiritAttackTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxDefenseTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxPhysiqueDefenseTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

UnitList GetMaxSpiritDefenseTarget(ePlayerCamp, Character&, Character*, float)
{
    return {};
}

// Gives the same value whichever unit comes first. A caller that divides by it must guard against
// 0.
float GetXDistance(const Character&, const Character&)
{
    return {};
}

float GetDistance(const Character&, const Character&)
{
    return {};
}

} // namespace TargetSelectorUtil
