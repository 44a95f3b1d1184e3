/*
 * Ignores the id it gets and calls GameUtil::FunctionNotOpen instead.
 */
#include "social/friends/NetMsg_OtherRoleInfo.h"

#include "ui/GameUtil.h"

void NetMsg_OtherRoleInfo::SendOtherUserInfoRequest(const std::string&)
{
    GameUtil::FunctionNotOpen();
}
