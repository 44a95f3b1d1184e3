#pragma once

#include "tables/GeneratedTable.h"
#include "util/GameTypes.h"

#include <optional>

namespace CONFIG_PeakArena
{

/// What further challenges cost.
struct peakArenaBuyCost : GeneratedTable<peakArenaBuyCost, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/PeakArena/peakArenaBuyCost.csv", .capacity = 17, .remarks = "remarks"};
    int32_t key = 0;
    std::string time;
    int32_t cost = 0;
    eSpecialItemId coinType{};
};
RECORD_FIELDS(peakArenaBuyCost, key, time, cost, coinType)

/// What it costs not to wait for the next challenge.
struct peakArenaResetCost : GeneratedTable<peakArenaResetCost, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/PeakArena/peakArenaResetCost.csv", .capacity = 17, .remarks = "remarks"};
    int32_t key = 0;
    std::string time;
    int32_t cost = 0;
    eSpecialItemId coinType{};
};
RECORD_FIELDS(peakArenaResetCost, key, time, cost, coinType)

/// When the peak arena is closed every day. Only the first row counts.
struct PeakArenaCloseCfg : GeneratedTable<PeakArenaCloseCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/PeakArena/PeakArenaCloseCfg.csv", .capacity = 5, .remarks = "remarks"};
    int32_t key = 0;
    std::string startTime; // "22:00"
    std::string endTime;   // the last minute that it is closed; may lie after midnight

    /// Whether it is closed now, by the device's clock.
    static bool isCloseTime();
    /// What players are told then.
    static std::string CloseTip();
    /// Writes a line into the log when there is no such time of day.
    static void checkTimeFormat(int32_t hour, int32_t minute);

    struct Index
    {
        explicit Index(const Rows& rows);
        // Minutes of the day; without either it never closes.
        std::optional<int32_t> start;
        std::optional<int32_t> end;
        std::string closeTip;
    };
};
RECORD_FIELDS(PeakArenaCloseCfg, key, startTime, endTime)

/// Which teams of a rival stay hidden, by his place on the ladder.
struct peakArenaHideRule : GeneratedTable<peakArenaHideRule, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/PeakArena/peakArenaHideRule.csv",
                                    .capacity = 7,
                                    .remarks = "remarks",
                                    .required = "range"};
    int32_t key = 0;
    std::string range; // "1~10", or one place
    bool hideEnemy1 = false;
    bool hideEnemy2 = false;
    bool hideEnemy3 = false;

    int32_t min = 0; // the bounds of the range, both included
    int32_t max = 0;
    void WhenConstructed();
    /// The first row for a place, or nothing.
    static Pointer GetByLevel(int32_t level);
};
RECORD_FIELDS(peakArenaHideRule, key, range, hideEnemy1, hideEnemy2, hideEnemy3)

struct peakArenaInfo : GeneratedTable<peakArenaInfo, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/PeakArena/peakArenaInfo.csv", .capacity = 5, .remarks = "remarks"};
    int32_t key = 0;
    int32_t count = 0;
    int32_t cdTime = 0;
    int32_t prizeAccLimit = 0;
};
RECORD_FIELDS(peakArenaInfo, key, count, cdTime, prizeAccLimit)

struct peakArenaPrize : GeneratedTable<peakArenaPrize, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/PeakArena/peakArenaPrize.csv", .capacity = 6, .remarks = "remarks"};
    int32_t key = 0;
    std::string range;
    int32_t prizeCountPerHour = 0;
};
RECORD_FIELDS(peakArenaPrize, key, range, prizeCountPerHour)

} // namespace CONFIG_PeakArena
