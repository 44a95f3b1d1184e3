#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_battleRateCfg
{

/// How fast time runs in battles at each speed that the player can choose.
struct battleRateCfg : GeneratedTable<battleRateCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battleRateCfg/battleRateCfg.csv", .capacity = 7, .runsSharedAction = false};
    std::string key; // "1", "2" or "3"
    std::string id;
    float realRate = 0;
};
RECORD_FIELDS(battleRateCfg, key, id, realRate)

} // namespace CONFIG_battleRateCfg
