/*
 * Hooks the VIP features into the rest of the client, which reaches them through callbacks and
 * lists instead of calling them directly. WireVip adds the message set-up to the login
 * registrations, sets the openers of the VIP window, and registers components and views.
 */
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "playerdata/PlayerHooks.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"
#include "vip/ComGiftCfg.h"
#include "vip/FirstChargeView.h"
#include "vip/NetMsg_Vip.h"
#include "vip/PartVipValue.h"
#include "vip/UIVipUpgrade.h"
#include "vip/VipLogic.h"
#include "vip/VipView.h"
#include "vip/cards/NetMsg_SendCard.h"
#include "vip/cards/SendCardFriendView.h"

using engine::ComponentType;

void WireVip()
{
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_SendCard", NetMsg_SendCard::Init});
    core.loginRegistrations.push_back({"NetMsg_Vip", NetMsg_Vip::Init});

    PlayerHooks::Instance().commonGift = ComGiftCfgHelper::ItemsOf;
    // The three ways in all end in VipLogic::ShowView and differ only in the entrance type they
    // pass.
    PlayerHooks::Instance().showVip = [] { VipLogic::ShowView(eChargeEntranceType::Privilege); };
    UtilHooks::Instance().showVip = [] { VipLogic::ShowView(eChargeEntranceType::Tips); };
    GotoUtil::Add(GoToType::TO_RECHARGE, [] { VipLogic::ShowView(eChargeEntranceType::Charge); });

    ComponentType::Register(PartVipValue::StaticType());
    ComponentType::Register(SendCardFriendPartItem::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<FirstChargeView>();
    views.Add<SendCardFriendView>();
    views.Add<UIVipUpgrade>();
    views.Add<VipView>();
}
