/*
 * Registers the holder's sync function for the records of online gifts, so that those coming
 * through NetMsg_Data_Syn can update the gifts and their countdown.
 */
#include "activity/online/NetMsg_ActivityTimeCountType.h"

#include "activity/online/ActivityTimeCountTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

const int32_t NetMsg_ActivityTimeCountType::command = MsgDef::MSG_ACTIVITY_TIME_COUNT_TYPE;

void NetMsg_ActivityTimeCountType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityTimeCountType,
                                DataSynHelper::WrapSynFunc<ActivityTimeCountTypeItemHolder>());
}
