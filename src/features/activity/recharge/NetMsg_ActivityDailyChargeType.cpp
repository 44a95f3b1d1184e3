/*
 * Sets the command number for the messages about charged gold, and registers the holder that takes
 * the server's records marked DataSyn::ActivityDailyRechargeType.
 */
#include "activity/recharge/NetMsg_ActivityDailyChargeType.h"

#include "activity/recharge/ActivityDailyChargeTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

const int32_t NetMsg_ActivityDailyChargeType::command = MsgDef::MSG_ACTIVITY_DAILY_CHARGE_TYPE;

void NetMsg_ActivityDailyChargeType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityDailyRechargeType,
                                DataSynHelper::WrapSynFunc<ActivityDailyChargeTypeItemHolder>());
}
