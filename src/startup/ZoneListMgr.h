#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace AccountLogin
{
class AccountLoginResponse;
class ZoneInfo;
} // namespace AccountLogin
namespace SDKVerify
{
class ZoneInfo;
}

/// A zone: one game server of many.
struct tagZoneInfo
{
    int32_t zoneId = 0;
    std::string zoneName;
    std::string status; // as the server words it
    std::string serverIp;
    std::string port;
    int32_t recommand = 0;
    int32_t isOpen = 0; // ZoneListMgr::CLOSE: nobody gets in
    int32_t color = 0;  // of the status
    std::string tips;   // why nobody gets in

    static tagZoneInfo From(const AccountLogin::ZoneInfo& zone);
    static tagZoneInfo From(const SDKVerify::ZoneInfo& zone);
    void WriteTo(AccountLogin::ZoneInfo& zone) const;
};

/// A role that the account has on one of the zones.
struct tagZoneRole
{
    tagZoneInfo zone;
    std::string headImage;
    int32_t vipLv = 0;
    int32_t career = 0;
    int32_t lv = 0;
    std::string name;
};

/// The zones that the login server has listed, the account's roles there, and the zone that the player will enter.
/// Known for as long as the client runs.
class ZoneListMgr
{
public:
    static constexpr int32_t CLOSE = 0;

    /// A tab of the zone choice.
    struct Group
    {
        std::string name;
        std::vector<tagZoneInfo> zones;
    };

    static ZoneListMgr& Instance();

    /// Takes zones, pages and roles from the login server's list.
    void SetZoneList(const AccountLogin::AccountLoginResponse& reply);
    /// By the pages' numbers. Pages of one name are one group, with the zones of the last.
    const std::vector<Group>& GetZoneCfgMap() const { return m_groups; }
    const std::vector<tagZoneRole>& GetUserInfoList() const { return m_roles; }

    /// Where the next game login goes; none before the first platform login, and for an account without any.
    std::optional<tagZoneInfo> LastZone;
    /// Takes what the list says of the last zone by now; without a last zone, the newest one of the list.
    void RefreshLastZone();

    /// Of the zone's status.
    static engine::Color getZoneColor(const tagZoneInfo& zone);
    /// A zone's number as players see it: long ones may only show their end. Empty for an empty one.
    static std::string GetShownNumber(const std::string& number);

private:
    std::vector<Group> m_groups;
    std::vector<tagZoneRole> m_roles;
};
