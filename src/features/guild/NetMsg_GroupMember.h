#pragma once

#include "guild/GroupMessages.h"

namespace groupproto
{
class GroupMemberMgrCommonReqMsg;
class GroupMemberMgrCommonRspMsg;
} // namespace groupproto

/// What those who lead a guild do with its members.
class NetMsg_GroupMember : public GroupMessages<NetMsg_GroupMember, groupproto::GroupMemberMgrCommonReqMsg,
                                                groupproto::GroupMemberMgrCommonRspMsg>
{
public:
    static const int32_t command;
};
