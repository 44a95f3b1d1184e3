/*
 * Chooses the units that a listener acts on, and their camp. Both list functions return a
 * default-built UnitList.
 */
#include "battle/rules/ListenerTargetSelector.h"

namespace ListenerTargetSelector
{

UnitList FindBufferTargetList(Character&, Character*, eTargetType, eListenerTargetType, float)
{
    return {};
}

UnitList GetSingleTarget(eTargetType, Character&, Character*)
{
    return {};
}

ePlayerCamp GetTargetCamp(const Character&, const Character*, eTargetType)
{
    // Empty braces give the enum's value 0, whichever units are passed.
    return {};
}

} // namespace ListenerTargetSelector
