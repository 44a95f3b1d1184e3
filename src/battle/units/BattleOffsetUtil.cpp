/*
 * Works out no places: each of the three GetRoleBattleOffset overloads gives an empty list.
 * Callers must not index the result by unit without checking its size.
 */
#include "battle/units/BattleOffsetUtil.h"

namespace BattleOffsetUtil
{

EmbattlePositionEnum GetEmbattleStanceWithCareer(int32_t)
{
    return {};
}

std::vector<BattleOffset> GetRoleBattleOffset(const std::vector<OffsetData>&, float, float, float, float)
{
    return {};
}

std::vector<BattleOffset> GetRoleBattleOffset(const std::vector<std::shared_ptr<tagRoleData>>&)
{
    return {};
}

std::vector<BattleOffset> GetRoleBattleOffset(const UnitList&)
{
    return {};
}

} // namespace BattleOffsetUtil
