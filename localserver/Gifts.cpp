#include "localserver/Gifts.h"

#include "localserver/Player.h"
#include "localserver/World.h"
#include "playerdata/TagItemInfo.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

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

std::string localserver::GoodsOfGift(const Player& player, const std::string& gift)
{
    std::string goods;
    for (const GiftCount& entry : EntriesOf(player, gift))
    {
        goods += (goods.empty() ? "" : ",") + entry.giftId + "~" + std::to_string(entry.count);
    }
    return goods;
}
