#pragma once

#include "tables/GeneratedTable.h"
#include "util/ViewID.h"

namespace CONFIG_entranceConfig
{

/// The number under which a view counts as the player's last entrance in requests.
struct EntranceCfg : GeneratedTable<EntranceCfg, ViewID>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/entranceConfig/EntranceCfg.csv", .capacity = 15, .key = "ViewIDField"};
    int32_t entranceId = 0;
};
RECORD_FIELDS(EntranceCfg, entranceId)

} // namespace CONFIG_entranceConfig
