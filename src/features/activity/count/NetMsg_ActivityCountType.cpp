/*
 * Tells the data sync which holder takes which records, so that what the server sends about
 * activities ends up where the views read it. It has to run before such records arrive. The
 * ranking by charged gold is absent, since its own network class registers it.
 */
#include "activity/count/NetMsg_ActivityCountType.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/count/ActivityCountTypeItem.h"
#include "activity/daily/ActivityDailyTypeItem.h"
#include "activity/exchange/ActivityExchangeTypeItem.h"
#include "activity/monthcard/ActivityTimeCardTypeItem.h"
#include "activity/rank/ActivityRankTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_ActivityCountType::Init()
{
    // The sync type and the holder must fit together, as the holder alone decides what the records
    // are read as.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityCountType, DataSynHelper::WrapSynFunc<ActivityCountTypeItemHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityTimeCardType,
                                DataSynHelper::WrapSynFunc<ActivityTimecardTypeItemHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityDailyType, DataSynHelper::WrapSynFunc<ActivityDailyTypeItemHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityExchangeType,
                                DataSynHelper::WrapSynFunc<ActivityExchangeTypeItemHolder>());
    // Not a kind of activity: these records go to a holder of modified data.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityModifiedCfg, DataSynHelper::WrapSynFunc<ActivityModifyDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityRankType, DataSynHelper::WrapSynFunc<ActivityRankTypeItemHolder>());
}
