#pragma once

#include "guild/GroupMessages.h"
#include "guild/dungeon/GroupCopyDataVersion.h"

namespace GroupCopyAdmin
{
class GroupCopyAdminComReqMsg;
class GroupCopyAdminComRspMsg;
} // namespace GroupCopyAdmin
namespace GroupCopyBattle
{
class GroupCopyBattleComReqMsg;
class GroupCopyBattleComRspMsg;
} // namespace GroupCopyBattle
namespace GroupCopyCmd
{
class GroupCopyCmdReqMsg;
class GroupCopyCmdRspMsg;
} // namespace GroupCopyCmd

/// For those who lead the guild: they open chapters and hand out loot. What is asked is a GroupCopyAdmin::RequestType.
class NetMsg_GroupCopyAdmin : public GroupMessages<NetMsg_GroupCopyAdmin, GroupCopyAdmin::GroupCopyAdminComReqMsg,
                                                   GroupCopyAdmin::GroupCopyAdminComRspMsg>
{
public:
    static const int32_t command;
    static constexpr bool isInBackground = true;
    static std::string KnownVersions() { return GroupCopyDataVersion::getVersionAsJson(); }
    static void BeforeSending(Request& request);
};

/// The fights: a GroupCopyBattle::RequestType.
class NetMsg_GroupCopyBattle : public GroupMessages<NetMsg_GroupCopyBattle, GroupCopyBattle::GroupCopyBattleComReqMsg,
                                                    GroupCopyBattle::GroupCopyBattleComRspMsg>
{
public:
    static const int32_t command;
    static constexpr bool isInBackground = true;
    static std::string KnownVersions() { return GroupCopyDataVersion::getVersionAsJson(); }
    static void BeforeSending(Request& request);

    static Request getBattleReqMsg(int32_t reqType);
    /// The caller gets refusals too, and tells the player what they say. A reply that can't be read is one without
    /// words.
    static void SendAndReturn(Request request, std::function<void(const Reply&)> receive,
                              RequestSender::FailCallback failure = {});
};

/// What every member does beside the fights: a GroupCopyCmd::GroupCopyReqType.
class NetMsg_GroupCopyCmd
    : public GroupMessages<NetMsg_GroupCopyCmd, GroupCopyCmd::GroupCopyCmdReqMsg, GroupCopyCmd::GroupCopyCmdRspMsg>
{
public:
    static const int32_t command;
    static std::string KnownVersions() { return GroupCopyDataVersion::getVersionAsJson(); }

    /// Once per login: who holds what the server tells of the dungeon.
    static void init();
    static Request getCmdReqMsg(int32_t reqType);
    /// As the others Send.
    template <class... Callbacks>
    static void send(const Request& request, Callbacks... callbacks)
    {
        Send(request, std::move(callbacks)...);
    }
};
