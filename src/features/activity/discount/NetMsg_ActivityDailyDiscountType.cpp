/*
 * Links discount activities with the server: Init registers the holder that takes in their synced
 * data, and BuyItem sends a purchase. BuyItem changes no local count; it only runs the caller's
 * callback.
 */
#include "activity/discount/NetMsg_ActivityDailyDiscountType.h"

#include "activity/centre/ActivityRequest.h"
#include "activity/discount/ActivityDailyDiscountTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyDiscountType/activityDailyDiscountType.pb.h"

using namespace activityDailyDiscountType;

void NetMsg_ActivityDailyDiscountType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityDailyDiscountType,
                                DataSynHelper::WrapSynFunc<ActivityDailyDiscountTypeItemHolder>());
}

void NetMsg_ActivityDailyDiscountType::BuyItem(const std::string& actiId, const std::string& subId,
                                               std::function<void()> success)
{
    ActivityCommonReqMsg request;
    request.set_reqtype(BUY_ITEM);
    request.set_activityid(actiId);
    request.set_subitemid(subId);
    // The callback owns success, as the answer can arrive after BuyItem has returned. success must
    // not be empty, because calling an empty std::function throws.
    SendActivityRequest<ActivityCommonRspMsg>(MsgDef::MSG_ACTIVITY_DailyDiscount_TYPE, request,
                                              [success = std::move(success)](const auto&) { success(); });
}
