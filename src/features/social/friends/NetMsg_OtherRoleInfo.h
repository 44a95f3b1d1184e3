#pragma once

#include <string>

class NetMsg_OtherRoleInfo
{
public:
    /// Shows the player's heroes and what they wear.
    static void SendOtherUserInfoRequest(const std::string& userId);
};
