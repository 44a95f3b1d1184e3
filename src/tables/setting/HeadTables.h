#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_setting
{

/// A head portrait. The player's record names it by spriteId.
struct headCfg : GeneratedTable<headCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/setting/headCfg.csv", .capacity = 19, .remarks = "remarks", .runsSharedAction = false};
    int32_t order = 0;
    std::string spriteName; // path of the picture without ".png"
    std::string spriteId;
    std::string atlas;
    int32_t career = 0; // whose default portrait it is
    int32_t rank = 0;
    int32_t sex = 0;
    int32_t type = 0;
};
RECORD_FIELDS(headCfg, order, spriteName, spriteId, atlas, career, rank, sex, type)

/// A frame around the portrait.
struct headBoxCfg : GeneratedTable<headBoxCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/setting/headBoxCfg.csv", .capacity = 7, .remarks = "remarks", .runsSharedAction = false};
    int32_t order = 0;
    std::string atlas;
    std::string spriteName;
    std::string spriteId;
    std::string tips;        // the frame's name
    std::string littleThing; // sprite of a small ornament, if any
    int32_t type = 0;
};
RECORD_FIELDS(headBoxCfg, order, atlas, spriteName, spriteId, tips, littleThing, type)

} // namespace CONFIG_setting
