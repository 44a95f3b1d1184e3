/*
 * Registers the holder of the ActivityLimitHeroType records with the data sync, so that synced
 * records of this type reach it.
 */
#include "activity/limithero/NetMsg_ActivityGeneral.h"

#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_ActivityGeneral::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityLimitHeroType,
                                DataSynHelper::WrapSynFunc<ActivityLimitHeroTypeItemHolder>());
}
