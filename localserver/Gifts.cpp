/*
 * Hands rewards to a player and writes goods as text. Gifts are looked up by their key in the
 * common gift table; an unknown key yields an empty list, so it gives nothing and adds nothing to
 * the text.
 */
#include "localserver/Gifts.h"

#include "localserver/Player.h"
#include "localserver/World.h"
#include "playerdata/TagItemInfo.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

#include <fmt/format.h>

namespace
{

std::vector<GiftCount> EntriesOf(const localserver::Player& player, const std::string& gift)
{
    const auto row = player.world.tables.Get<ComGiftCfg>(ConfigMgr::Instance().m_ComGiftCfg).Find(gift);
    return row ? row->GiftList() : std::vector<GiftCount>();
}

} // namespace

void localserver::GiveAll(Player& player, const std::vector<TagItemInfo>& rewards)
{
    for (const TagItemInfo& reward : rewards)
    {
        player.Give(reward.itemID, reward.itemNum);
    }
}

void localserver::GiveGift(Player& player, const std::string& gift)
{
    for (const GiftCount& entry : EntriesOf(player, gift))
    {
        player.Give(ParseInt(entry.giftId), entry.count);
    }
}

std::string localserver::GoodsOfGifts(const Player& player, const std::vector<std::string>& gifts)
{
    std::map<int32_t, int32_t> sums;
    for (const std::string& gift : gifts)
    {
        for (const GiftCount& entry : EntriesOf(player, gift))
        {
            // An item in several gifts becomes one entry: 3 of item 7 in one and 2 in another are
            // written as 7~5.
            sums[ParseInt(entry.giftId)] += entry.count;
        }
    }
    return GoodsOf(sums);
}

std::string localserver::GoodsOf(const std::map<int32_t, int32_t>& sums)
{
    std::string goods;
    for (const auto& [item, count] : sums)
    {
        // The map orders the items by id, so 3 of item 7 and 1 of item 5 become "5~1,7~3". No
        // items give an empty text.
        goods += fmt::format("{}{}~{}", goods.empty() ? "" : ",", item, count);
    }
    return goods;
}
