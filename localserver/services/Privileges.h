#pragma once

#include "tables/Privilege/PrivilegeTables.h"

#include <cstdint>
#include <string_view>

namespace Privilege
{
class AllPrivilege;
}

namespace localserver
{
class Player;

/// All that a client has to know of a VIP level's privileges: it takes for closed what it hasn't been told of.
Privilege::AllPrivilege PrivilegesAt(int32_t vip);

/// What the player's VIP level allows him, by which the client goes too: a count, or 1 for a switch that is on.
int32_t PrivilegeOf(const Player& player, std::string_view name);

/// PrivilegeOf(player, Privilege::buyPowerCount)
template <NamedEnum Name>
int32_t PrivilegeOf(const Player& player, Name name)
{
    return PrivilegeOf(player, EnumName(name));
}
} // namespace localserver
