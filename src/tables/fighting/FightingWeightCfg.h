#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_fighting
{

/// How much fighting power one unit of something is worth: "14" a skill's level, "magicLevel" a magic weapon's.
struct FightingWeightCfg : GeneratedTable<FightingWeightCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/fighting/FightingWeightCfg.csv",
                                    .capacity = 20,
                                    .remarks = "remarks",
                                    .runsSharedAction = false};
    std::string attrName;
    float weight = 0;
};
RECORD_FIELDS(FightingWeightCfg, attrName, weight)

} // namespace CONFIG_fighting
