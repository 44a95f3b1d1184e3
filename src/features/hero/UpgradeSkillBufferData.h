#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>
#include <tsl/ordered_map.h>

/// Levels that the player has given to one role's skills and that the server doesn't know of yet. What they cost is
/// reserved.
class UpgradeSkillBufferData : public PSingleton<UpgradeSkillBufferData>
{
public:
    using Levels = tsl::ordered_map<int32_t, int32_t>; // by the skill's effect

    /// One level more. Another role's levels are forgotten: send them first.
    void UpgradeSkillOnce(const std::string& heroId, int32_t skillEffect, int32_t cost);
    void CleanUpgradeSkillBufferList() { *this = {}; }

    const Levels& GetCurrentUpgradeSkillList() const { return upgradeSkillList; }
    const std::string& HeroId() const { return currentUpgradeHeroId; }
    bool HasUpgradeSkillListToSend() const { return !upgradeSkillList.empty(); }

    int32_t GetSkillCost() const { return totalCost; }
    /// What the player has left.
    int64_t GetRestCoin() const;
    /// The role's fighting power with these levels.
    int32_t GetPlusBufferFight(int32_t currentFighting) const;

private:
    std::string currentUpgradeHeroId;
    int32_t totalCost = 0;
    Levels upgradeSkillList;
};
