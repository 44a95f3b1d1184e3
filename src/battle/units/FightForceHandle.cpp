/*
 * Check leaves the battle untouched, and CheckCondition is false for any character and attribute.
 */
#include "battle/units/FightForceHandle.h"

namespace FightForceHandle
{

void Check(Battle&) {}

bool CheckCondition(const Character&, const AttributeCfg&)
{
    return {};
}

} // namespace FightForceHandle
