#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// A kind of random boss. Rewards are written as "801001_2,1_500", those for the finder as "801001~2,1~500".
struct RandomBossCfg
{
    std::string id; // his monster too
    std::string levelID;
    int32_t crusadeNum = 0;   // how often one of them may be fought
    std::string battleReward; // for each fight
    std::string findReward;   // for the finder
    std::string killReward;   // for the last blow
    int32_t existTime = 0;    // in minutes, until he escapes
    std::string findDes;
    std::string Playerlevel; // from which on players find him
};
RECORD_FIELDS(RandomBossCfg, id, levelID, crusadeNum, battleReward, findReward, killReward, existTime, findDes,
              Playerlevel)

class RandomBossCfgHelper : public ICfgHelper<RandomBossCfgHelper, RandomBossCfg>
{
public:
    void ReLoad() override;

    /// None, with a line in the log, for an unknown one.
    static Pointer GetCfgByKey(const std::string& id);
    static std::vector<TagItemInfo> GetRewards(const std::string& rewards);
    static std::vector<TagItemInfo> GetFindRewards(const std::string& rewards);
};
