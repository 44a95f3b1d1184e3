#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <vector>

namespace RandomBoss
{
class BattleRewardInfo;
}

/// How a fight against a random boss has ended.
class RBFightEndLogic : public PSingleton<RBFightEndLogic>
{
public:
    /// Reports it, and shows it whatever becomes of the report.
    static void EndFight();
    static void Show(const RandomBoss::BattleRewardInfo& reward);

    /// What the player's fighters have dealt in the last fight, and the life that the boss has left.
    struct Outcome
    {
        float hurt = 0;
        float bossLife = 0;
    };
    static Outcome GetTotalHurt();

    int64_t CurrentHurt() const { return m_currentHurt; } // what the boss has lost in this fight
    int64_t RemainBlood() const { return m_remainBlood; }
    int64_t TotalBlood() const { return m_totalBlood; }
    bool IsLastBlow() const { return m_isLastBlow; }
    const std::vector<TagItemInfo>& RewardItems() const { return m_rewardItems; }

private:
    void SetViewData(const RandomBoss::BattleRewardInfo& reward);

    int64_t m_currentHurt = 0;
    int64_t m_remainBlood = 0;
    int64_t m_totalBlood = 0;
    bool m_isLastBlow = false;
    std::vector<TagItemInfo> m_rewardItems;
};
