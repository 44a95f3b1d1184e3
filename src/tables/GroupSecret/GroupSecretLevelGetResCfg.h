#pragma once

#include "tables/GeneratedTable.h"

/// What a resource realm of the guild yields. Of the rows of a level group, the last one whose level the player has
/// reached counts.
struct GroupSecretLevelGetResCfg : GeneratedTable<GroupSecretLevelGetResCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/GroupSecret/GroupSecretLevelGetResCfg.csv",
                                    .capacity = 58,
                                    .key = "Key",
                                    .remarks = "remark"};
    int32_t level = 0;
    int32_t levelGroupId = 0;
    int32_t dropDiamondId = 0;
    int32_t robDiamond = 0;
    int32_t totalProduct = 0; // of the realm's reward item
    int32_t robRatio = 0;
    int32_t totalGroupSupply = 0;
    int32_t robGSRatio = 0;
    int32_t totalGroupExp = 0;
    int32_t robGERatio = 0;
    std::string dropIdBasedOnJoinTime;
};
RECORD_FIELDS(GroupSecretLevelGetResCfg, level, levelGroupId, dropDiamondId, robDiamond, totalProduct, robRatio,
              totalGroupSupply, robGSRatio, totalGroupExp, robGERatio, dropIdBasedOnJoinTime)
