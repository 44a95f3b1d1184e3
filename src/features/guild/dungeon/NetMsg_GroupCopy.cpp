/*
 * Prepares and sends the dungeon's three kinds of message and routes the data that the server
 * pushes. Admin and battle requests get the versions of the data already held here just before
 * they go out. For pushed data, init ties each sync type to the record holder that takes it in.
 */
#include "guild/dungeon/NetMsg_GroupCopy.h"

#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using DataSynHelper::WrapSynFunc;

const int32_t NetMsg_GroupCopyAdmin::command = MsgDef::MSG_GROUP_COPY_ADMIN;
const int32_t NetMsg_GroupCopyBattle::command = MsgDef::MSG_GROUP_COPY_BATTLE;
const int32_t NetMsg_GroupCopyCmd::command = MsgDef::MSG_GROUP_COPY_CMD;

void NetMsg_GroupCopyAdmin::BeforeSending(Request& request)
{
    request.set_version(KnownVersions());
}

void NetMsg_GroupCopyBattle::BeforeSending(Request& request)
{
    request.set_version(KnownVersions());
}

NetMsg_GroupCopyBattle::Request NetMsg_GroupCopyBattle::getBattleReqMsg(int32_t reqType)
{
    return getCommonReqMsg(reqType);
}

// Goes straight to RequestSender, so it has to stamp the versions itself. The request is taken by
// value, which leaves the caller's copy without the stamp.
void NetMsg_GroupCopyBattle::SendAndReturn(Request request, std::function<void(const Reply&)> receive,
                                           RequestSender::FailCallback failure)
{
    BeforeSending(request);
    const auto receiveAny = [receive = std::move(receive)](const std::shared_ptr<Reply>& reply)
    {
        // The callback may be empty. A null reply becomes a default one, so the receiver gets a
        // valid reference in either case.
        if (receive)
        {
            receive(reply ? *reply : Reply());
        }
    };
    RequestSender::SendMessage<Reply>(command, request, receiveAny, std::move(failure), isInBackground);
}

void NetMsg_GroupCopyCmd::init()
{
    // Each sync type needs its line here for its holder to be fed.
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GROUP_COPY_MAP, WrapSynFunc<GroupCopyMapRecordHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GROUP_COPY_LEVEL, WrapSynFunc<GroupCopyLevelRecordHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USE_GROUP_COPY_DATA, WrapSynFunc<UserGroupCopyMapRecordHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GROUP_COPY_REWARD, WrapSynFunc<GroupCopyDistRewardLogHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GROUP_ITEM_DROP_APPLY, WrapSynFunc<DropAndApplyRecordHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GROUP_COPY_SERVER_RANK, WrapSynFunc<ServerCopyDamageRecordHolder>());
}

NetMsg_GroupCopyCmd::Request NetMsg_GroupCopyCmd::getCmdReqMsg(int32_t reqType)
{
    return getCommonReqMsg(reqType);
}
