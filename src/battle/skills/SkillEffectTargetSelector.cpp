/*
 * Target selectors for a skill effect, each a free function that keeps no state between calls.
 * They answer with an empty UnitList, so callers must handle having no target before they take a
 * first one.
 */
#include "battle/skills/SkillEffectTargetSelector.h"

namespace SkillEffectTargetSelector
{

UnitList FindSkillTargetList(Character&, const CONFIG_battle::skillEffect&, Character*)
{
    return {};
}

UnitList GetComboRandomTargetList(const UnitList&, int32_t, int32_t)
{
    return {};
}

// False for both orders of a pair. A sort that uses it therefore sees all units as equal, which is
// still a valid ordering for std::sort.
bool XAxisSort(const Character&, const Character&)
{
    return {};
}

// Has the same signature as the four selectors below, so a caller can swap one for another without
// changing its arguments.
UnitList GetForwardTarget(ePlayerCamp, Character&, Character*, const CONFIG_battle::skillEffect&)
{
    return {};
}

UnitList GetRandomTarget(ePlayerCamp, Character&, Character*, const CONFIG_battle::skillEffect&)
{
    return {};
}

UnitList GetFixDistanceTarget(ePlayerCamp, Character&, Character*, const CONFIG_battle::skillEffect&)
{
    return {};
}

UnitList GetFixTargetDistanceTarget(ePlayerCamp, Character&, Character*, const CONFIG_battle::skillEffect&)
{
    return {};
}

UnitList GetCenterTarget(ePlayerCamp, Character&, Character*, const CONFIG_battle::skillEffect&)
{
    return {};
}

} // namespace SkillEffectTargetSelector
