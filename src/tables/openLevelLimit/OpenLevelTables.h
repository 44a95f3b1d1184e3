#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_openLevelLimit
{

/// The role levels between which a feature is open, both included. Keyed by the number of the feature's open-level
/// type.
struct openLevelLimit : GeneratedTable<openLevelLimit>
{
    static constexpr TableInfo Info{.path = "Assets/Config/openLevelLimit/openLevelLimit.csv",
                                    .capacity = 70,
                                    .key = "id",
                                    .remarks = "remarks",
                                    .unread = "8 serviceId, 9 submoduleId"};
    int32_t type = 0;
    int32_t minLevel = 0;
    int32_t maxLevel = 0;
    std::string des; // the feature's name in the tip that it is not open
    int32_t vip = 0;
    int32_t checkPointID = 0; // campaign level to clear first; below 1 for none
};
RECORD_FIELDS(openLevelLimit, type, minLevel, maxLevel, des, vip, checkPointID)

/// What the list after a level-up says about a new level.
struct openLevelUnlock : GeneratedTable<openLevelUnlock, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/openLevelLimit/openLevelUnlock.csv", .capacity = 26, .runsSharedAction = false};
    int32_t level = 0;
    std::string icon;
    std::string des;
};
RECORD_FIELDS(openLevelUnlock, level, icon, des)

} // namespace CONFIG_openLevelLimit
