/*
 * Takes a unit and its fashion data and leaves the unit's look unchanged.
 */
#include "battle/units/BattleFashionMgr.h"

namespace BattleFashionMgr
{

void InitFashionWithoutSuit(Character&, bool, const BattleFashionData&) {}

} // namespace BattleFashionMgr
