/*
 * Ties the realms' data to the network: Init gives each kind of synced data its holder, the two
 * commands tell the message classes apart, and WriteLineup puts heroes and their places into a
 * request.
 */
#include "guild/secretrealm/NetMsg_GroupSecret.h"

#include "guild/secretrealm/GroupSecretHolders.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using DataSynHelper::WrapSynFunc;

// Defined here, so that the header does without MsgDef.pb.h.
const int32_t NetMsg_GroupSecret::command = MsgDef::MSG_GROUP_SECRET;
const int32_t NetMsg_GroupSecretMatch::command = MsgDef::MSG_GROUP_SECRET_MATCH;

void NetMsg_GroupSecret::Init()
{
    // Pairs a kind of data with the holder that takes it in; a new kind needs its own line here.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SECRETAREA_USER_INFO, WrapSynFunc<UserGroupSecretBaseDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SECRETAREA_TEAM_INFO, WrapSynFunc<UserGroupSecretTeamDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SECRETAREA_BASE_INFO, WrapSynFunc<SecretBaseInfoSynDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, WrapSynFunc<SecretTeamInfoSynDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SECRETAREA_DEF_RECORD, WrapSynFunc<GroupSecretDefendRecordDataHolder>());
}

void NetMsg_GroupSecret::TellOfFailure()
{
    UIMsgTips::Show("接收秘境信息失败");
}

void WriteLineup(const std::vector<std::shared_ptr<tagRoleData>>& lineup,
                 google::protobuf::RepeatedPtrField<BattleCommon::BattleHeroPosition>& places)
{
    // Adds to what the field already holds, so a fresh lineup needs an empty one. The order is
    // kept, and each pointer must be set.
    for (const auto& role : lineup)
    {
        BattleCommon::BattleHeroPosition& place = *places.Add();
        place.set_heroid(role->UUID());
        place.set_pos(role->Position());
    }
}
