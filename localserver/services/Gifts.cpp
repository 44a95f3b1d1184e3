/*
 * Gives a player what the ComGiftCfg row of a gift lists, entry by entry; a gift without a row
 * gives nothing.
 */
#include "localserver/services/Gifts.h"

#include "localserver/Player.h"
#include "localserver/World.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

void localserver::GiveGift(Player& player, const std::string& gift)
{
    const auto row = player.world.tables.Get<ComGiftCfg>(ConfigMgr::Instance().m_ComGiftCfg).Find(gift);
    for (const GiftCount& entry : row ? row->GiftList() : std::vector<GiftCount>())
    {
        player.Give(ParseInt(entry.giftId), entry.count);
    }
}
