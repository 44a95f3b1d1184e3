/*
 * Turns reward text into items with counts, and adds up the entries of a list item by item.
 */
#include "playerdata/RewardText.h"

#include "core/GameDebug.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <algorithm>

std::vector<TagItemInfo> ParseRewards(std::string_view text, char listSeparator, char countSeparator)
{
    std::vector<TagItemInfo> rewards;
    for (const std::string_view piece : SplitCell(text, listSeparator))
    {
        const auto parts = SplitCell(piece, countSeparator);
        // count is set only if there are exactly two parts and both parse. With ',' within, "7"
        // and "7,1,2" are dropped without a word.
        const auto item = parts.size() == 2 ? TryParseInt(parts[0]) : std::nullopt;
        const auto count = item ? TryParseInt(parts[1]) : std::nullopt;
        if (count)
        {
            rewards.push_back({.itemID = *item, .itemNum = *count});
        }
    }
    // Logs only when nothing at all was read; empty text simply means no rewards.
    if (rewards.empty() && !text.empty())
    {
        GameDebug::LogError("no rewards in \"" + std::string(text) + "\"");
    }
    return rewards;
}

std::vector<TagItemInfo> MergeRewards(const std::vector<TagItemInfo>& rewards)
{
    std::vector<TagItemInfo> sums;
    for (const TagItemInfo& reward : rewards)
    {
        const auto same = std::ranges::find(sums, reward.itemID, &TagItemInfo::itemID);
        if (same == sums.end())
        {
            sums.push_back(reward);
        }
        else
        {
            // Items 5x2, 7x1, 5x3 become 5x5, 7x1; star and isHero stay those of the first entry.
            same->itemNum += reward.itemNum;
        }
    }
    return sums;
}
