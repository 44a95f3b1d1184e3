#include "vip/VipWiring.h"

#include "core/CoreHooks.h"
#include "playerdata/PlayerHooks.h"
#include "vip/ComGiftCfg.h"
#include "vip/NetMsg_Vip.h"

void WireVip()
{
    PlayerHooks::Instance().commonGift = ComGiftCfgHelper::ItemsOf;
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Vip", NetMsg_Vip::Init});
}
