#include "vip/VipWiring.h"

#include "playerdata/PlayerHooks.h"
#include "vip/ComGiftCfg.h"

void WireVip()
{
    PlayerHooks::Instance().commonGift = ComGiftCfgHelper::ItemsOf;
}
