/*
 * Keeps agents by unit id as plain pointers it doesn't own, so an agent has to be removed before
 * it is destroyed. An unknown unit gives null, and resetting its cooldown does nothing.
 */
#include "battle/ai/AutoAttackAgentPool.h"

#include "battle/ai/AutoAttackAgent.h"
#include "battle/units/Character.h"

void AutoAttackAgentPool::Add(const Character& unit, AutoAttackAgent& agent)
{
    m_agentPool.try_emplace(unit.InstanceId(), &agent);
}

void AutoAttackAgentPool::Remove(const Character& unit)
{
    m_agentPool.erase(unit.InstanceId());
}

AutoAttackAgent* AutoAttackAgentPool::get(const Character& unit) const
{
    const auto found = m_agentPool.find(unit.InstanceId());
    return found == m_agentPool.end() ? nullptr : found->second;
}

void AutoAttackAgentPool::ReSetCommonCD(const Character& unit, float seconds)
{
    if (AutoAttackAgent* agent = get(unit))
    {
        agent->ResetCommonCD(seconds);
    }
}
