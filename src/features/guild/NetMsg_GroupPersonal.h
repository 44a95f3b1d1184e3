#pragma once

#include "guild/GroupMessages.h"

namespace groupproto
{
class GroupPersonalCommonReqMsg;
class GroupPersonalCommonRspMsg;
} // namespace groupproto

/// What a player does for himself: he looks for a guild, joins, donates, leaves. GET_GROUP_INFO_TYPE brings the guild's
/// records up to date.
class NetMsg_GroupPersonal : public GroupMessages<NetMsg_GroupPersonal, groupproto::GroupPersonalCommonReqMsg,
                                                  groupproto::GroupPersonalCommonRspMsg>
{
public:
    static const int32_t command;
};
