#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>

/// The experience that it takes from a level to the next.
struct LevelCfg
{
    int32_t level = 0;
    int32_t playerUpgradeExp = 0;
    int32_t heroUpgradeExp = 0;

    // From the first level to the end of this one: summed after each load, whatever the file says.
    mutable int64_t playerFullExp = 0;
    mutable int64_t heroFullExp = 0;

    int32_t getUpgradeExp(bool isPlayer) const { return isPlayer ? playerUpgradeExp : heroUpgradeExp; }
};
RECORD_FIELDS(LevelCfg, level, playerUpgradeExp, heroUpgradeExp, playerFullExp, heroFullExp)

class LevelCfgHelper : public ICfgHelper<LevelCfgHelper, LevelCfg>
{
public:
    void ReLoad() override;

    /// None for a level that the table lacks; a box says so if asked to.
    Pointer GetLevelCfg(int32_t level, bool isShowTip) const;

    /// What a hero has gathered at the end of a level: 0 below the first, all there is beyond the last.
    static int64_t HeroFullExp(int32_t level);

private:
    void InitFullExp();

    int32_t m_count = 0; // of levels
};
