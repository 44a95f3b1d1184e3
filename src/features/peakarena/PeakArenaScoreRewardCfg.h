#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// A reward for so much score in the peak arena. What it is depends on the main role's level.
struct PeakArenaScoreRewardCfg
{
    int32_t key = 0;
    int32_t score = 0;
    std::string reward; // "9_50,801001_5"
    int32_t typeId = 0; // by which the server knows it; the same at all levels
    int32_t minLevel = 0;
    int32_t maxLevel = 0; // included
};
RECORD_FIELDS(PeakArenaScoreRewardCfg, key, score, reward, typeId, minLevel, maxLevel)

class PeakArenaScoreRewardCfgHelper : public ICfgHelper<PeakArenaScoreRewardCfgHelper, PeakArenaScoreRewardCfg>
{
public:
    void ReLoad() override;
    /// Those for the main role's level.
    std::vector<Pointer> GetAdjustAllCfg() const;
};
