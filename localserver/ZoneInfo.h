#pragma once

#include "localserver/World.h"

namespace localserver
{

/// Fills the zone record of the login services, which have one each.
template <class ZoneInfo>
void FillZone(const World& world, const Zone& zone, ZoneInfo& info)
{
    info.set_zoneid(zone.id);
    info.set_zonename(zone.name);
    info.set_serverip("127.0.0.1");
    info.set_port(std::to_string(world.zonePort));
    info.set_status(zone.status);
    info.set_color(zone.statusColour);
    info.set_isopen(zone.isOpen);
    info.set_tips(zone.closedTips);
}

/// The account that the client keeps, and the zone that it offers first.
template <class AccountInfo, class ZoneInfo>
void FillAccount(const World& world, const Account& account, AccountInfo& info, ZoneInfo& lastZone)
{
    info.set_accountid(account.id);
    info.set_password(account.password);
    if (const Zone* zone = world.FindZone(account.lastZone))
    {
        FillZone(world, *zone, lastZone);
    }
}

} // namespace localserver
