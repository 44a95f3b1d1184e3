#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_FuncUnlock
{

/// A function that opens during the game, with its unlock tip. Level and VIP level must be exceeded.
struct UnlockCfg : GeneratedTable<UnlockCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/FuncUnlock/UnlockCfg.csv", .capacity = 5, .key = "id"};
    int32_t id = 0;
    std::string iconPath;
    std::string funcName;
    std::string intro;
    std::string tip;
    std::string target; // object of the main screen that the unlock points at
    int32_t level = 0;
    int32_t vipLevel = -1;  // an empty cell holds nobody back
    std::string checkpoint; // campaign level to clear first
    int32_t priority = 0;
};
RECORD_FIELDS(UnlockCfg, id, iconPath, funcName, intro, tip, target, level, vipLevel, checkpoint, priority)

/// An icon of the main screen that stays hidden until the role exceeds a level.
struct ShowEntryCfg : GeneratedTable<ShowEntryCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/FuncUnlock/ShowEntryCfg.csv", .capacity = 5, .key = "id"};
    int32_t id = 0;
    std::string target;
    int32_t level = 0;
};
RECORD_FIELDS(ShowEntryCfg, id, target, level)

} // namespace CONFIG_FuncUnlock
