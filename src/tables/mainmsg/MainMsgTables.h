#pragma once

#include "tables/GeneratedTable.h"

// The game's messages to the player.
namespace CONFIG_mainmsg
{

/// A promotion notice.
struct NoticeCfg : GeneratedTable<NoticeCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/mainmsg/NoticeCfg.csv", .capacity = 9, .key = "Key"};
    int32_t id = 0;
    std::string title;
    int32_t type = 0; // 2: shown at the first entry into the main city
    std::string content;
    std::string pic;
    int32_t pushLevel = 0;
    std::string pushTime; // "2:201801010000:201812312359", or days since the server opened "1:0:7"
    std::string gotoType; // "1:activity id" or "0:view jump id"
};
RECORD_FIELDS(NoticeCfg, id, title, type, content, pic, pushLevel, pushTime, gotoType)

/// The template of a marquee message, by the id that the server pushes. Its places {0} to {4} take the message's texts.
struct PmdCfg : GeneratedTable<PmdCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/mainmsg/PmdCfg.csv", .capacity = 17, .key = "Key", .runsSharedAction = false};
    int32_t id = 0;
    std::string title;
    int32_t index = 0; // higher ones play first
    std::string content;
    int32_t type = 0;
    std::string goods;
};
RECORD_FIELDS(PmdCfg, id, title, index, content, type, goods)

/// The gift of a login day.
struct DailyGifCfg : GeneratedTable<DailyGifCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/mainmsg/DailyGifCfg.csv", .capacity = 11, .key = "Key", .runsSharedAction = false};
    int32_t id = 0; // the day
    std::string title;
    std::string goods; // "item_count|item_count"
};
RECORD_FIELDS(DailyGifCfg, id, title, goods)

} // namespace CONFIG_mainmsg
