/*
 * Registers FortuneCatHolder to take in the fortune cat's records when the server sends them.
 */
#include "activity/fortunecat/NetMsg_FortuneCat.h"

#include "activity/fortunecat/FortuneCatItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_FortuneCat::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityFortuneCatType, DataSynHelper::WrapSynFunc<FortuneCatHolder>());
}
