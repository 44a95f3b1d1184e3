/*
 * Connects the gifts for charging with the network: Init routes the synchronised records into
 * ActivityDailyChargeTypeItemHolder, and Send gives a request its message id and reply type.
 */
#include "activity/recharge/NetMsg_ActivityDailyChargeType.h"

#include "activity/centre/ActivityRequest.h"
#include "activity/recharge/ActivityDailyChargeTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyRecharge/activityDailyRecharge.pb.h"

void NetMsg_ActivityDailyChargeType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityDailyRechargeType,
                                DataSynHelper::WrapSynFunc<ActivityDailyChargeTypeItemHolder>());
}

void NetMsg_ActivityDailyChargeType::Send(const Request& msgToSend, std::function<void(const Reply&)> succeCallBack,
                                          std::function<void(int32_t, const std::string&)> failedCallBack)
{
    // Both callbacks are moved on. An omitted failedCallBack arrives there as an empty function.
    SendActivityRequest<Reply>(MsgDef::MSG_ACTIVITY_DAILY_CHARGE_TYPE, msgToSend, std::move(succeCallBack),
                               std::move(failedCallBack));
}
