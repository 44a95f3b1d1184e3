#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_tower
{

/// The level that is fought on each floor of the tower; the first floor is "1".
struct TowerMap : GeneratedTable<TowerMap>
{
    static constexpr TableInfo Info{.path = "Assets/Config/tower/TowerMap.csv", .capacity = 19};
    std::string key;
    int32_t copyId = 0;
};
RECORD_FIELDS(TowerMap, key, copyId)

} // namespace CONFIG_tower
