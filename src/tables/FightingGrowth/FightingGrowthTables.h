#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_FightingGrowth
{

/// A title that fighting power earns. The keys count up from "0", which everybody has from the start.
struct FightingGrowthTitle : GeneratedTable<FightingGrowthTitle>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/FightingGrowth/FightingGrowthTitle.csv",
        .capacity = 16,
        .remarks = "comment",
        .unread = "2 fightingTitle, 7 emailCfgIdOfReward, 8 privilege, 10 nextTitleKey, 11 isFirst"};
    std::string key;
    std::string fightingIcon;
    int32_t fightingRequired = 0;
    std::string itemRequired;
    std::string rewards;      // "1,1000;801001,5": items and counts
    std::string privilegeDec; // lines between ";"
};
RECORD_FIELDS(FightingGrowthTitle, key, fightingIcon, fightingRequired, itemRequired, rewards, privilegeDec)

/// A way to more fighting power. The client hears of them from the server.
struct FightingGrowthWayInfo : GeneratedTable<FightingGrowthWayInfo>
{
    static constexpr TableInfo Info{.path = "Assets/Config/FightingGrowth/FightingGrowthWayInfo.csv",
                                    .capacity = 13,
                                    .remarks = "comment",
                                    .unread = "2 typeForServer, 3 seq"};
    std::string key;
    std::string fightingOrigin; // its name
    int32_t fightingOriginFuncId = 0;
    std::string growthWay; // "2;12": further screens, as GoToTypes
    int32_t gotoType = 0;
};
RECORD_FIELDS(FightingGrowthWayInfo, key, fightingOrigin, fightingOriginFuncId, growthWay, gotoType)

} // namespace CONFIG_FightingGrowth
