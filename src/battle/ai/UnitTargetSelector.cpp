/*
 * Target queries without state: HasMoreEnemy() answers false, and both searches give a null
 * pointer.
 */
#include "battle/ai/UnitTargetSelector.h"

namespace UnitTargetSelector
{

bool HasMoreEnemy(const Character&)
{
    return {};
}

Character* FindViewRangeNearestTarget(Character&, const Condition&)
{
    return {};
}

Character* FindLaughedBuffTarget(Character&, const Condition&)
{
    return {};
}

} // namespace UnitTargetSelector
