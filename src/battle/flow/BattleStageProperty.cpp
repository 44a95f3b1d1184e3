/*
 * Returns a null pointer for any arguments, so a caller has to test the result.
 */
#include "battle/flow/BattleStageProperty.h"

namespace BattleStageProperty
{

std::shared_ptr<const CONFIG_battle::stage> Get(int32_t, int32_t)
{
    return {};
}

} // namespace BattleStageProperty
