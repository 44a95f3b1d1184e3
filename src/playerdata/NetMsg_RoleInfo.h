#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <string_view>

/// The role service's messages: the main role's choice and change of career. It also knows who holds the player's own
/// records.
class NetMsg_RoleInfo
{
public:
    /// Once per login.
    static void Init();

    /// His first career.
    static void SendSelectCareerRole(eCareerType career);
    static void SendChangeRole(eCareerType career, eSex sex);

private:
    static void OnMsgRoleData(int32_t command, std::string_view message);
};
