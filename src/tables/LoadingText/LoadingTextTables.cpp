/*
 * Picks what the scene-loading screen shows. The index divides the backgrounds into entries with
 * ranges and defaults; GetRandomBg tests the entries against the main role's levels and turns to
 * the defaults only when none fits. Tips are drawn from all rows alike.
 */
#include "tables/LoadingText/LoadingTextTables.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "tables/CellParsers.h"
#include "tables/TableHooks.h"

namespace CONFIG_LoadingText
{

namespace
{

using Range = LoadingBg::Index::Range;

// "1:50" gives 1 to 50. Parts after the second are ignored; a single number or unreadable text
// gives nothing.
std::optional<Range> ParseRange(std::string_view cell)
{
    const std::vector<std::string_view> parts = SplitCell(cell, ':');
    const std::optional<int32_t> lowest = parts.size() >= 2 ? TryParseInt(parts[0]) : std::nullopt;
    const std::optional<int32_t> highest = lowest ? TryParseInt(parts[1]) : std::nullopt;
    return highest ? std::optional(Range{*lowest, *highest}) : std::nullopt;
}

// The rows must not be empty, which both callers check first.
template <class Rows>
auto Choose(const Rows& rows)
{
    return rows[engine::Random::Instance().Range(0, static_cast<int32_t>(rows.size()))];
}

} // namespace

LoadingBg::Index::Index(const Rows& rows)
{
    for (const Pointer& row : rows)
    {
        const std::optional<Range> level = ParseRange(row->levelOpen);
        const std::optional<Range> vip = ParseRange(row->VipOpen);
        if (!level || !vip)
        {
            engine::Log::Error("{}: row {} has no readable range of levels", Info.path, row->key);
        }
        else if (*level == Range{0, 0} && *vip == Range{0, 15})
        {
            // Kept out of the entries, so a default never competes with a background that fits,
            // even for a player within its ranges.
            defaults.push_back(row);
        }
        else
        {
            entries.push_back({row, *level, *vip});
        }
    }
}

LoadingBg::Pointer LoadingBg::GetRandomBg()
{
    const auto index = LoadedIndex();
    // Without a main role a default-constructed one stands in, and the choice goes on as usual.
    const auto player = TableHooks::Instance().mainRole().value_or(TableHooks::MainRole());
    std::vector<Pointer> fitting;
    for (const Index::Entry& entry : index->entries)
    {
        if (entry.level.Holds(player.level) && entry.vip.Holds(player.vipLevel))
        {
            fitting.push_back(entry.row);
        }
    }
    const std::vector<Pointer>& chosen = fitting.empty() ? index->defaults : fitting;
    return chosen.empty() ? nullptr : Choose(chosen);
}

std::string LoadingTips::GetRandomTip()
{
    const Rows rows = Values();
    return rows.empty() ? std::string() : Choose(rows)->text;
}

} // namespace CONFIG_LoadingText
