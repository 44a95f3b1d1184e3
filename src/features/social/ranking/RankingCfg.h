#pragma once

#include "social/ranking/RankingType.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// An entry of the rankings' menu.
struct RankingCfg
{
    int32_t rankId = 0;   // an eRankingType, or any other number for a heading
    int32_t parentId = 0; // the heading above it; 0 for a heading
    std::string title;
    std::string accountTime;
    int32_t limitLevel = 0; // that the player needs
    int32_t rankNum = 0;
};
RECORD_FIELDS(RankingCfg, rankId, parentId, title, accountTime, limitLevel, rankNum)

class RankingCfgHelper : public ICfgHelper<RankingCfgHelper, RankingCfg>
{
public:
    void ReLoad() override;
    bool Contains(eRankingType ranking);
};
