/*
 * Routes the synchronised FRESHER_ATIVITY_DATA to FrshActDataHolder, through the function that
 * WrapSynFunc makes for it.
 */
#include "activity/NetMsg_FresherActivity.h"

#include "activity/FrshActDataHolder.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_FresherActivity::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::FRESHER_ATIVITY_DATA, DataSynHelper::WrapSynFunc<FrshActDataHolder>());
}
