#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <string_view>
#include <vector>

/// The items with their counts of a text such as "801001,5;2,100". Pieces without a count are passed over.
inline std::vector<TagItemInfo> ParseRewards(std::string_view text, char listSeparator, char countSeparator)
{
    std::vector<TagItemInfo> rewards;
    for (const std::string_view piece : SplitCell(text, listSeparator))
    {
        if (const auto parts = SplitCell(piece, countSeparator); parts.size() > 1)
        {
            rewards.push_back({.itemID = ParseInt(parts[0]), .itemNum = ParseInt(parts[1])});
        }
    }
    return rewards;
}
