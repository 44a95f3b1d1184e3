/*
 * Returns a null pointer for any battle and mode.
 */
#include "battle/flow/ProcessModeFactory.h"

namespace ProcessModeFactory
{

std::shared_ptr<PorcessModeBase> CreateBattleMode(Battle&, eBattleMode)
{
    return {};
}

} // namespace ProcessModeFactory
