#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_LoadingText
{

/// A background of the scene-loading screen, for players within a range of levels and VIP levels.
struct LoadingBg : GeneratedTable<LoadingBg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/LoadingText/LoadingBg.csv", .capacity = 19};
    int32_t key = 0;
    std::string bgSprite;
    std::string levelOpen; // "1:50", both included; "0:0" with VIP "0:15" marks a default background
    std::string VipOpen;
    std::string text;

    /// One at random among those that fit the player, else among the default ones; nothing when there is none.
    static Pointer GetRandomBg();

    /// The rows with their ranges read. Those with an unreadable range are never shown.
    struct Index
    {
        explicit Index(const Rows& rows);

        struct Range
        {
            int32_t lowest = 0;
            int32_t highest = 0;
            bool Holds(int32_t value) const { return lowest <= value && value <= highest; }
            bool operator==(const Range&) const = default;
        };
        struct Entry
        {
            Pointer row;
            Range level;
            Range vip;
        };
        std::vector<Entry> entries;
        std::vector<Pointer> defaults;
    };
};
RECORD_FIELDS(LoadingBg, key, bgSprite, levelOpen, VipOpen, text)

/// A tip of the scene-loading screen.
struct LoadingTips : GeneratedTable<LoadingTips, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/LoadingText/LoadingTips.csv", .capacity = 7};
    int32_t key = 0;
    std::string text;

    /// One at random; an empty text when there is none.
    static std::string GetRandomTip();
};
RECORD_FIELDS(LoadingTips, key, text)

} // namespace CONFIG_LoadingText
