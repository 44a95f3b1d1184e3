/*
 * Builds ids from an owner, a domain and a counter that all domains share, so ids of one generator
 * differ even for the same owner and domain.
 */
#pragma once

#include <cstdint>
#include <string>

/// Ids that are unique in a battle.
class BattleIdGenBL
{
public:
    /// "owner_domain_12"
    std::string newId(const std::string& owner, const std::string& domain)
    {
        // Counts up after use: the first id ends in 0.
        return owner + "_" + domain + "_" + std::to_string(m_id++);
    }
    std::string newStatusId(const std::string& owner) { return newId(owner, "fustatus"); }
    std::string newTrigId(const std::string& owner) { return newId(owner, "trig"); }
    std::string newRingId(const std::string& owner) { return newId(owner, "ring"); }
    std::string newTemplateObjectId(const std::string& owner) { return newId(owner, "buffPrefab"); }

private:
    int64_t m_id = 0;
};
