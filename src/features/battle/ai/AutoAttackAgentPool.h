#pragma once

#include <cstdint>
#include <unordered_map>

class AutoAttackAgent;
class Character;

/// Finds the agent that attacks for a unit.
class AutoAttackAgentPool
{
public:
    /// The first one stays.
    void Add(const Character& unit, AutoAttackAgent& agent);
    void Remove(const Character& unit);
    AutoAttackAgent* get(const Character& unit) const;
    /// Nothing for a unit without one.
    void ReSetCommonCD(const Character& unit, float seconds);

private:
    std::unordered_map<uint64_t, AutoAttackAgent*> m_agentPool; // by the unit's instance id
};
