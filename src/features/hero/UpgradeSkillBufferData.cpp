/*
 * Collects levels for one role until they are sent, and works out the coins and fighting power to
 * show meanwhile. The player data itself isn't changed.
 */
#include "hero/UpgradeSkillBufferData.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/fighting/FightingWeightCfg.h"
#include "util/Numbers.h"

void UpgradeSkillBufferData::UpgradeSkillOnce(const std::string& heroId, int32_t skillEffect, int32_t cost)
{
    if (heroId != currentUpgradeHeroId)
    {
        CleanUpgradeSkillBufferList();
        // Set after the cleaning, which resets the id along with cost and levels.
        currentUpgradeHeroId = heroId;
    }
    totalCost += cost;
    ++upgradeSkillList[skillEffect];
}

int64_t UpgradeSkillBufferData::GetRestCoin() const
{
    return GameData::MainRole()->Coin() - totalCost;
}

int32_t UpgradeSkillBufferData::GetPlusBufferFight(int32_t currentFighting) const
{
    const auto weight = CONFIG_fighting::FightingWeightCfg::GetByKey("14");
    // Without the row the power stays unchanged. At a weight of 10, two levels of one skill and
    // one of another add 30.
    const int32_t perLevel = weight ? ToInt(weight->weight) : 0;
    for (const auto& [skill, levels] : upgradeSkillList)
    {
        currentFighting += levels * perLevel;
    }
    return currentFighting;
}
