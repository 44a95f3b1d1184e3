/*
 * Finds a round's stage under a key such as "1001_2", level 1001's second round.
 */
#include "battle/flow/BattleStageProperty.h"

#include "tables/battle/BattleTables.h"

#include <fmt/format.h>

std::shared_ptr<const CONFIG_battle::stage> BattleStageProperty::Get(int32_t levelId, int32_t round)
{
    return CONFIG_battle::stage::GetByKey(fmt::format("{}_{}", levelId, round));
}
