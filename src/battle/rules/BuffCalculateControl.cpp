/*
 * Add stores no function, and Execute returns without calling its result callback.
 */
#include "battle/rules/BuffCalculateControl.h"

RemovalAction BuffCalculateControl::Add(eBuffType, Function)
{
    return {};
}

void BuffCalculateControl::Execute(eBuffType, const std::function<void(double result)>&, double) const {}
