#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_arena
{

/// The settings of the arena and the peak arena: the first row of each level type counts.
struct arenaInfo : GeneratedTable<arenaInfo>
{
    static constexpr TableInfo Info{.path = "Assets/Config/arena/arenaInfo.csv", .capacity = 6, .remarks = "remarks"};
    int32_t id = 0;
    std::string copyId;   // the level that is fought
    int32_t copyType = 0; // 21 arena, 22 peak arena
    std::string name;
    int32_t count = 0; // challenges a day
    int32_t openLv = 0;
    int32_t cost = 0;
    int32_t buyTimesCost = 0;
    int32_t winCdTime = 0;
    int32_t loseCdTime = 0;
    int32_t maxScore = 0;
    std::string describe; // the rules
    std::string winScore;
    std::string failScore;
};
RECORD_FIELDS(arenaInfo, id, copyId, copyType, name, count, openLv, cost, buyTimesCost, winCdTime, loseCdTime, maxScore,
              describe, winScore, failScore)

/// What the player gets for each step of the arena's score.
struct arenaScore : GeneratedTable<arenaScore, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/arena/arenaScore.csv", .capacity = 14, .remarks = "remarks"};
    int32_t key = 0;
    int32_t score = 0;
    std::string reward; // "5_100,801001_2"
};
RECORD_FIELDS(arenaScore, key, score, reward)

} // namespace CONFIG_arena
