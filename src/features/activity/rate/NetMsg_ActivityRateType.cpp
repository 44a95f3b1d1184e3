/*
 * Registers the holder of the rate announcements as the receiver of the records marked
 * DataSyn::ActivityRateType.
 */
#include "activity/rate/NetMsg_ActivityRateType.h"

#include "activity/rate/ActivityRateTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_ActivityRateType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityRateType, DataSynHelper::WrapSynFunc<ActivityRateTypeItemHolder>());
}
