/*
 * Turns a gift's text into items in two steps: GiftList splits it, and ItemsOf looks the gift up
 * and makes numbers of the ids.
 */
#include "vip/ComGiftCfg.h"

#include "tables/CellParsers.h"
#include "util/Numbers.h"

std::vector<GiftCount> ComGiftCfg::GiftList() const
{
    std::vector<GiftCount> items;
    for (const std::string_view entry : SplitCell(gift, ';'))
    {
        const auto parts = SplitCell(entry, ':');
        const auto count = parts.size() > 1 ? TryParseInt(parts[1]) : std::nullopt;
        // "801001:2;1:500" gives 801001 twice and 1 five hundred times; "801001", ":2" and
        // "801001:x" are skipped without stopping the rest.
        if (count && !parts[0].empty())
        {
            items.push_back({std::string(parts[0]), *count});
        }
    }
    return items;
}

std::vector<TagItemInfo> ComGiftCfgHelper::ItemsOf(const std::string& giftId)
{
    const Pointer row = Instance().GetCfg(giftId);
    std::vector<TagItemInfo> items;
    for (const GiftCount& entry : row ? row->GiftList() : std::vector<GiftCount>())
    {
        items.push_back({.itemID = ParseInt(entry.giftId), .itemNum = entry.count});
    }
    return items;
}
