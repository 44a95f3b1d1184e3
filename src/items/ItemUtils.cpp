/*
 * Splits a reward text at commas and each piece at its tilde, then sorts the pairs by id into
 * currencies and items.
 */
#include "items/ItemUtils.h"

#include "tables/CellParsers.h"
#include "util/Numbers.h"

RewardData ItemUtils::GetRewardData(std::string_view rewards)
{
    constexpr int32_t FirstItem = 20; // smaller ids are currencies
    RewardData data;
    for (const std::string_view piece : SplitCell(rewards, ','))
    {
        const std::vector<std::string_view> parts = SplitCell(piece, '~');
        // The size is checked before parts is indexed; parts after the second are ignored.
        const auto id = parts.size() < 2 ? std::nullopt : TryParseInt(parts[0]);
        const auto count = parts.size() < 2 ? std::nullopt : TryParseInt(parts[1]);
        if (!id || !count)
        {
            continue;
        }
        if (*id < FirstItem)
        {
            data.resourceList.push_back({static_cast<eSpecialItemId>(*id), *count});
        }
        else
        {
            data.itemList.push_back({*id, *count});
        }
    }
    return data;
}
