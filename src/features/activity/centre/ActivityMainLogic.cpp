/*
 * Opens and refreshes the activity centre, remembers the chosen activity and sends the player's
 * claims and purchases. Show checks what is open before it stores the choice and opens the window.
 * The claims follow one path: build a request, send it, and in the callback show the gift and
 * refresh the window through ShowGain. Scripts have a hook at the start of each public method.
 */
#include "activity/centre/ActivityMainLogic.h"

#include "activity/centre/ActivityKinds.h"
#include "activity/centre/ActivityMainView.h"
#include "activity/daily/NetMsg_ActivityDailyType.h"
#include "activity/discount/ActivityDailyDiscountTypeItem.h"
#include "activity/discount/NetMsg_ActivityDailyDiscountType.h"
#include "activity/vitality/NetMsg_ActivityVitalityType.h"
#include "core/GameDebug.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/RequestSender.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activity/activity.pb.h"
#include "protocol/activityDailyType/activityDailyType.pb.h"
#include "protocol/activityVitalityType/activityVitalityType.pb.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "vip/VipLogic.h"

#include <algorithm>

namespace
{

/// Where the player is in the centre.
struct ActivityChoice
{
    std::string activity;
};

// Returns a reference into the shared pool, so Show and SetCurActiId write the very string that
// GetCurActiId reads.
std::string& ChosenActivity()
{
    return DefaultSingletonPool::Get<ActivityChoice>().activity;
}

void ShowGain(const std::string& giftId)
{
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::DailyGift, giftId);
    // Brings the tabs and the shown goals up to date after the claim; without an open window it
    // does nothing.
    ActivityMainLogic::UpdateView();
}

} // namespace

// --- the window

void ActivityMainLogic::Show(const std::string& targetActiId)
{
    static_cast<void>(SCRIPT_REPLACED("ActivityMainLogic", "Show", targetActiId)); // the window opens all the same
    const bool hasAny = CheckHasActivityOpen();
    // With no activity at all the second check is skipped, and the tip says that nothing has
    // started. With some open but not the wanted one, it says that this one is closed. An empty id
    // passes whenever there is any activity.
    if (!hasAny || !CheckSpecifyActivityOpen(targetActiId))
    {
        UIMsgTips::Show(hasAny ? TextKey::ActivityIsClosed : TextKey::ActivityNotStarted);
        return;
    }
    // Stored before the window opens, because each tab compares its own id with GetCurActiId as it
    // is filled.
    ChosenActivity() = targetActiId;
    UIManager::Instance().ShowView<ActivityMainView>();
}

bool ActivityMainLogic::CheckHasActivityOpen()
{
    SCRIPT_OVERRIDE_RESULT("ActivityMainLogic", "CheckHasActivityOpen");
    return !ActivityKinds::Instance().Collect().empty();
}

bool ActivityMainLogic::CheckSpecifyActivityOpen(const std::string& targetActiId)
{
    SCRIPT_OVERRIDE_RESULT("ActivityMainLogic", "CheckSpecifyActivityOpen", targetActiId);
    // Open here means listed by Collect, so an activity that AddWhileOpen leaves out counts as
    // closed even though its holder still has the record.
    return targetActiId.empty() ||
           std::ranges::count(ActivityKinds::Instance().Collect(), targetActiId, &IActivityItem::CfgId) > 0;
}

void ActivityMainLogic::UpdateView()
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "UpdateView");
    if (auto* const view = UIManager::Instance().GetView<ActivityMainView>())
    {
        view->UpdateWhenDataChange();
    }
}

std::string ActivityMainLogic::GetCurActiId()
{
    SCRIPT_OVERRIDE_RESULT("ActivityMainLogic", "GetCurActiId");
    return ChosenActivity();
}

void ActivityMainLogic::SetCurActiId(const std::string& activityId)
{
    static_cast<void>(
        SCRIPT_REPLACED("ActivityMainLogic", "SetCurActiId", activityId)); // the tabs need it all the same
    ChosenActivity() = activityId;
}

// --- claims and purchases

void ActivityMainLogic::SendGainReq(const std::string& actiId, const std::string& actiSubId, const std::string& giftId)
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "SendGainReq", actiId, actiSubId, giftId);
    using Reply = activity::ActivityCommonRspMsg;
    activity::ActivityCommonReqMsg request;
    request.set_reqtype(activity::TAKE_GIFT);
    request.set_activityid(actiId);
    request.set_subitemid(actiSubId);
    // The gift's id is captured by copy, as the reply can arrive after this method has returned
    // and the caller's string is gone. The id is not part of the request; it only decides what the
    // player is shown.
    RequestSender::SendMessage<Reply>(MsgDef::MSG_ACTIVITY_COUNTTYPE, request,
                                      [giftId](const std::shared_ptr<Reply>& reply)
                                      {
                                          // The reply can be null, so that is tested before its
                                          // result is read.
                                          if (reply && reply->issuccess()) // a refusal says nothing here
                                          {
                                              ShowGain(giftId);
                                          }
                                      });
}

void ActivityMainLogic::SendGainReqDaily(const std::string& actiId, const std::string& actiSubId,
                                         const std::string& giftId)
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "SendGainReqDaily", actiId, actiSubId, giftId);
    auto request = NetMsg_ActivityDailyType::getCommonReqMsg(activityDailyType::TAKE_GIFT);
    request.set_activityid(actiId);
    request.set_subitemid(actiSubId);
    // The callback does not look at its argument: whenever Send calls it, the gift named by the
    // caller is shown.
    NetMsg_ActivityDailyType::Send(request, [giftId](const auto&) { ShowGain(giftId); });
}

void ActivityMainLogic::SendGainReqVitalityType(const std::string& actiId, const std::string& actiSubId,
                                                const std::string& giftId)
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "SendGainReqVitalityType", actiId, actiSubId, giftId);
    auto request = NetMsg_ActivityVitalityType::getCommonReqMsg(activityVitalityType::TAKE_GIFT);
    request.set_activityid(actiId);
    request.set_subitemid(actiSubId);
    NetMsg_ActivityVitalityType::Send(request, [giftId](const auto&) { ShowGain(giftId); });
}

void ActivityMainLogic::SendOpenBoxVitalityType(const std::string& cfgId, const std::string& gifId)
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "SendOpenBoxVitalityType", cfgId, gifId);
    auto request = NetMsg_ActivityVitalityType::getCommonReqMsg(activityVitalityType::OPEN_BOX);
    // A box is named by its own id alone, without an activity or a goal; gifId serves only for the
    // display.
    request.set_boxid(cfgId);
    NetMsg_ActivityVitalityType::Send(request, [gifId](const auto&) { ShowGain(gifId); });
}

void ActivityMainLogic::ActivityDailyDiscountTypeBuyItem(
    const std::shared_ptr<ActivityDailyDiscountTypeItem>& item,
    const std::shared_ptr<ActivityDailyDiscountTypeSubItem>& subItem)
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "ActivityDailyDiscountTypeBuyItem", item, subItem);
    // Both records must be non-null, since they are read at once. The callback holds a share of
    // item and the row found now, so the goods shown are those of the row at the time of the
    // order, even if the lists change before the answer. The numeric id is sent as text: 12
    // becomes "12".
    NetMsg_ActivityDailyDiscountType::BuyItem(item->cfgId, std::to_string(subItem->cfgId),
                                              [item, row = subItem->Cfg()]
                                              {
                                                  // Does not use ShowGain, because the goods come from
                                                  // the table's row and not from a gift id.
                                                  ActivityUtil::ShowRewardListPopUpView({row->GetCfgGood(*item)},
                                                                                        false);
                                                  UpdateView();
                                              });
}

void ActivityMainLogic::BuyMonthCardReq(int32_t chargeType, const std::string& firendId)
{
    SCRIPT_OVERRIDE("ActivityMainLogic", "BuyMonthCardReq", chargeType, firendId);
    // The lookup of the product waits in the callback until the charge data is there.
    VipLogic::RequireChargeData(
        [chargeType, firendId](const auto&)
        {
            // The number is cast without a range check; a kind that the table lacks ends at the
            // test below, before product is dereferenced.
            const auto product = ChargeCfgDataManager::Instance().GetChargeCfg(static_cast<ChargeType>(chargeType));
            if (!product)
            {
                return GameDebug::LogError("找不到充值配置表");
            }
            // An empty id becomes no friend at all, so the charge is for the player himself; an id
            // such as "42" is passed on as it is.
            BaseChargeHandler::Instance().DoCharge(*product, firendId.empty() ? std::nullopt : std::optional(firendId));
        });
}
