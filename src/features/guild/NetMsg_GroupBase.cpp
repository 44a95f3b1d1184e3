/*
 * Registers where synced guild records go, one holder for each of five kinds, and defines the
 * message ids of the three guild message classes.
 */
#include "guild/NetMsg_GroupBase.h"

#include "core/AppFacade.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupLogDataHolder.h"
#include "guild/GroupMainLogic.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/NetMsg_GroupMember.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "net/NetMsg_Data_Syn.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using DataSynHelper::WrapSynFunc;
using GameFramework::AppFacade;

// The ids of NetMsg_GroupMember and NetMsg_GroupPersonal are defined here too, as those classes
// declare nothing of their own beyond this constant.
const int32_t NetMsg_GroupBase::command = MsgDef::MSG_GROUP;
const int32_t NetMsg_GroupMember::command = MsgDef::MSG_GROUP_MEMBER_MANAGER;
const int32_t NetMsg_GroupPersonal::command = MsgDef::MSG_GROUP_PERSONAL;

void NetMsg_GroupBase::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::UserGroupAttributeData, WrapSynFunc<UserGroupDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GroupBaseData, WrapSynFunc<GroupBaseDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GroupMemberData, WrapSynFunc<GroupMemberDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GroupApplyMemberData, WrapSynFunc<GroupApplyDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GroupLog, WrapSynFunc<GroupLogDataHolder>());
    // Bound by name: whoever sends the command must use this very string.
    AppFacade::Instance().RegisterCommand<GroupMainViewCommand>("GroupWindowCommand");
}
