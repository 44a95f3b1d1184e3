#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// A remark beside the main screen's battle button, for a player who does nothing.
struct BattleBtnAniCfg
{
    int32_t TipID = 0;
    std::string LevelZone; // "10,20", both included
    int32_t Weight = 0;
    int32_t DelayTime = 0; // in milliseconds, as the next
    int32_t CycleTime = 0;
    std::string TipContent;

    bool IsForLevel(int32_t level) const;
};
RECORD_FIELDS(BattleBtnAniCfg, TipID, LevelZone, Weight, DelayTime, CycleTime, TipContent)

class BattleBtnAniCfgHelper : public ICfgHelper<BattleBtnAniCfgHelper, BattleBtnAniCfg>
{
public:
    void ReLoad() override;
    /// One of those for the level, by their weights; none when there is none.
    static Pointer RandomFor(int32_t level);
};
