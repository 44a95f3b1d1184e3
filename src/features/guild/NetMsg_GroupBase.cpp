#include "guild/NetMsg_GroupBase.h"

#include "guild/UserGroupDataHolder.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_GroupBase::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::UserGroupAttributeData, DataSynHelper::WrapSynFunc<UserGroupDataHolder>());
}
