#pragma once

#include "core/PSingleton.h"
#include "randomboss/RandomBossCfg.h"
#include "randomboss/RandomBossData.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

/// What a random boss brings, and who has fought him.
class RBCrusadeLogic : public PSingleton<RBCrusadeLogic>
{
public:
    using Log = std::vector<std::shared_ptr<BattleNewsData>>;
    using RewardGroups = std::vector<std::pair<std::string, std::vector<TagItemInfo>>>; // by their titles

    static void Show(const RandomBossCfg& boss, const std::string& bossServerID);

    void OnClickRewardEvent();
    /// Fetches the log the first time.
    void OnClickCrusadeEvent();

    bool RewardState() const { return m_isReward; } // which of the two is shown
    RewardGroups RewardDatas() const;
    /// The latest fight first, the player's own last.
    const Log& CrusadeDatas() const { return m_log; }
    std::string BossName() const;

private:
    void SetCrusadeData(const std::vector<std::string>& texts);
    static void Refresh();

    RandomBossCfg m_boss;
    std::string m_bossServerID;
    bool m_isReward = true;
    Log m_log;
};
