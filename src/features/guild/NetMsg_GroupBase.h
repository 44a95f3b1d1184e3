#pragma once

#include "guild/GroupMessages.h"

namespace groupproto
{
class GroupBaseMgrCommonReqMsg;
class GroupBaseMgrCommonRspMsg;
} // namespace groupproto

/// What concerns the guild as a whole: its founding, name, settings, log and end.
class NetMsg_GroupBase
    : public GroupMessages<NetMsg_GroupBase, groupproto::GroupBaseMgrCommonReqMsg, groupproto::GroupBaseMgrCommonRspMsg>
{
public:
    static const int32_t command;

    /// Once per login: who holds what the server tells of guilds.
    static void Init();
};
