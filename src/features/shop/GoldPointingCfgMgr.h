#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>

/// What a purchase of coin costs and brings, by how many the player has made that day.
struct GoldPointingCfg
{
    int32_t times = 0;
    int32_t needPurse = 0; // price in gold
    int32_t coin = 0;
    // In percent: how likely the coin comes once, twice, ...
    int32_t critPercent1 = 0;
    int32_t critPercent2 = 0;
    int32_t critPercent3 = 0;
    int32_t critPercent4 = 0;
    int32_t critPercent5 = 0;
    int32_t critPercent6 = 0;
    int32_t critPercent7 = 0;
    int32_t critPercent8 = 0;
    int32_t critPercent9 = 0;
    int32_t critPercent10 = 0;
};
RECORD_FIELDS(GoldPointingCfg, times, needPurse, coin, critPercent1, critPercent2, critPercent3, critPercent4,
              critPercent5, critPercent6, critPercent7, critPercent8, critPercent9, critPercent10)

class GoldPointingCfgMgr : public ICfgHelper<GoldPointingCfgMgr, GoldPointingCfg>
{
public:
    void ReLoad() override;
};
