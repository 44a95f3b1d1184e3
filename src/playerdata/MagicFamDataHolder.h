#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// How far the player has come in the unending war, and what he has earned there.
struct UserMagicSecretData
{
    std::string userId;
    std::string secretArmy; // his lineup: "hero id&position|" for each hero, then "magic weapon's model|its level"
    int32_t historyScore = 0;
    int32_t todayScore = 0;
    std::vector<int32_t> gotScoreReward; // DungeonScoreCfg::bonusId of the rewards that he has taken
    int32_t secretGold = 0;              // the war's coin, currency 8
    int64_t recentScoreTime = 0;
    std::string maxStageID; // the furthest dungeon that he has won, as in DungeonsDataCfg; empty before the first
    std::string currentDungeonID;

    const std::string& Id() const { return userId; }
    /// Today's score counts in full, that of the days before by 8 per cent.
    int32_t TotalIntegral() const;
};
RECORD_FIELDS(UserMagicSecretData, userId, secretArmy, historyScore, todayScore, gotScoreReward, secretGold,
              recentScoreTime, maxStageID, currentDungeonID)

class MagicFamDataHolder : public PSingleton<MagicFamDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_records.Syn(record); }
    /// The player's record; none until the server has sent it.
    std::shared_ptr<const UserMagicSecretData> getFirstData() const;
    int32_t getTotalIntegral() const;

private:
    mutable SynDataListHolder<UserMagicSecretData> m_records;
};
