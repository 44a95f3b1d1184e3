/*
 * Opens the VIP window on a tab or a level's page, and handles the purchase and the status of the
 * levels' gift packs. Opening by tab waits for the charge configuration, while opening by level
 * shows the window at once. A pack is bought through the charge messages, and its status is worked
 * out from the player's level and the record in VipDataHolder.
 */
#include "vip/VipLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/EntranceEvent.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/NetMsg_Charge.h"
#include "tables/AppReview/AppReview.h"
#include "ui/UIManager.h"
#include "vip/ComGiftCfg.h"
#include "vip/VipData.h"
#include "vip/VipView.h"

using CONFIG_AppReview::AppReview;

void VipLogic::ShowView(eTabVip tab)
{
    SCRIPT_OVERRIDE("VipLogic", "ShowView", tab);
    // The window opens in the callback, so it may not be there yet when this returns.
    NetMsg_Charge::SendGetChargeAllCfg([tab](const auto&)
                                       { UIManager::Instance().ShowView<VipView>({.data = tab}, InitView); });
}

void VipLogic::ShowView(eChargeEntranceType entranceId)
{
    SCRIPT_OVERRIDE("VipLogic", "ShowView", entranceId);
    if (AppReview::GetVipOpenState())
    {
        // The entrance is announced before the window is requested, so listeners know it ahead of
        // any purchase made there.
        UIEventMgr::Raise(EntranceEvent::ChargeEntrance, entranceId);
        ShowView(eTabVip::Recharge);
    }
}

void VipLogic::ShowViewByInt(int32_t tab)
{
    SCRIPT_OVERRIDE("VipLogic", "ShowViewByInt", tab);
    ShowView(static_cast<eTabVip>(tab));
}

void VipLogic::ShowVipPrivilegeView(int32_t vipLevel)
{
    SCRIPT_OVERRIDE("VipLogic", "ShowVipPrivilegeView", vipLevel);
    if (!AppReview::GetVipOpenState())
    {
        return;
    }
    // The page can be turned only on a view that exists, so this opens the window directly and
    // skips the page when it gets none.
    if (auto* view = UIManager::Instance().ShowView<VipView>({.data = eTabVip::Privilege}, InitView))
    {
        view->ShowPrivilege(vipLevel == 0 ? 1 : vipLevel);
    }
}

void VipLogic::InitView(View& view)
{
    // The cast holds because this function is handed only to ShowView<VipView>.
    static_cast<VipView&>(view).RefreshView();
}

void VipLogic::RequireChargeData(std::function<void(const std::vector<std::shared_ptr<const ChargeCfg>>&)> callback)
{
    NetMsg_Charge::RequireChargeData(std::move(callback));
}

void VipLogic::GainVipGift(int32_t curVip, std::function<void(int32_t)> reqSuccess)
{
    SCRIPT_OVERRIDE("VipLogic", "GainVipGift", curVip, reqSuccess);
    NetMsg_Charge::Request request;
    request.set_reqtype(chargeProto::BuyVipGift);
    // The item id carries the pack's level as text: the pack of level 5 goes out as "5".
    request.set_chargeitemid(std::to_string(curVip));
    NetMsg_Charge::Send(request, std::function(
                                     [curVip, reqSuccess = std::move(reqSuccess)]
                                     {
                                         // The pack's row is looked up when the callback runs.
                                         // Without one there is no pop-up, but reqSuccess is still
                                         // told.
                                         ShowRewardListPopUpView(VipGiftCfgHelper::Instance().OfLevel(curVip));
                                         if (reqSuccess)
                                         {
                                             reqSuccess(curVip);
                                         }
                                     }));
}

void VipLogic::ShowRewardListPopUpView(const std::shared_ptr<const VipGiftCfg>& vipGiftCfg)
{
    SCRIPT_OVERRIDE("VipLogic", "ShowRewardListPopUpView", vipGiftCfg);
    if (vipGiftCfg)
    {
        ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::VipGift, ComGiftCfgHelper::ItemsOf(vipGiftCfg->gift),
                                        {.isButtonShow = true, .clickShowTip = true, .showTip = true});
    }
}

VipGiftStatus VipLogic::GetVipGiftStatus(int32_t curViewVip)
{
    // The level is tested first, so the record matters only for packs within the player's reach.
    if (GameData::MainRole()->Vip() < curViewVip)
    {
        return VipGiftStatus::CanNotGain;
    }
    const auto record = VipDataHolder::Instance().get();
    const auto taken = record ? record->vipGiftTaken : std::map<int32_t, bool>();
    const auto found = taken.find(curViewVip);
    // A missing record, a missing entry and an entry of false all count as not bought. For a
    // player of level 5 with only level 3 marked true, pack 3 is Gained, pack 4 is CanGain and
    // pack 6 is CanNotGain.
    return found != taken.end() && found->second ? VipGiftStatus::Gained : VipGiftStatus::CanGain;
}
