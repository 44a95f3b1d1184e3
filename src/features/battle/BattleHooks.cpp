/*
 * Keeps the single set of hooks, made at the first call.
 */
#include "battle/BattleHooks.h"

BattleHooks& BattleHooks::Instance()
{
    static BattleHooks hooks;
    return hooks;
}
