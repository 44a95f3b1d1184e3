/*
 * Connects the VIP tables and messages to the hooks of other modules, which thus need not include
 * them. The lambdas look the tables up when called, not now.
 */
#include "vip/VipWiring.h"

#include "core/CoreHooks.h"
#include "maincity/FeatureHooks.h"
#include "playerdata/PlayerHooks.h"
#include "vip/ComGiftCfg.h"
#include "vip/NetMsg_Vip.h"
#include "vip/VipTables.h"

void WireVip()
{
    PlayerHooks::Instance().commonGift = ComGiftCfgHelper::ItemsOf;
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Vip", NetMsg_Vip::Init});

    FeatureHooks& features = FeatureHooks::Instance();
    features.highestVipLevel = []
    {
        // Without a highest row the answer is INT32_MAX, a limit that no level exceeds.
        const auto highest = VipCfgHelper::Instance().GetMaxVipCfg();
        return highest ? highest->vip : INT32_MAX;
    };
    features.powerPurchasesPerDay = [](int32_t vipLevel)
    { return VipCfgHelper::Instance().GetPrivilege(vipLevel, ePrivilegeDef::POWER_COUNT); };
    features.vipOfBattleSpeed = [](int32_t speed) { return VipCfgHelper::Instance().GetVipOfBattleRate(speed); };
}
