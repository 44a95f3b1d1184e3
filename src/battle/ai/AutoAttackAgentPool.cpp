/*
 * Lookup of attack agents by unit; adding and removing have empty bodies.
 */
#include "battle/ai/AutoAttackAgentPool.h"

void AutoAttackAgentPool::Add(const Character&, AutoAttackAgent&) {}

void AutoAttackAgentPool::Remove(const Character&) {}

// The result is a null pointer, so test it before use.
AutoAttackAgent* AutoAttackAgentPool::get(const Character&) const
{
    return {};
}

void AutoAttackAgentPool::ReSetCommonCD(const Character&, float) {}
