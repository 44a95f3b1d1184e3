/*
 * Delayed calls and the keeping of removal actions.
 */
#include "battle/flow/BattleEventRegisterControl.h"

RemovalAction BattleEventRegisterControl::RegisterForDelay(float, std::function<void()>, std::function<void()>)
{
    return {};
}

// Register() in the header returns this result to its caller.
RemovalAction BattleEventRegisterControl::Keep(RemovalAction)
{
    return {};
}
