#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>

struct BaseCharge;

/// A publisher's SDK, by the number under which the login server knows it.
enum class eSDKType : int32_t
{
    NONE = 0,
    RavlokSDK = 56,
    ALL = 57,
};

/// What the SDK is told of the player's role.
struct SDKGameInfo
{
    std::string roleId;
    std::string roleName;
    std::string roleLevel;
    std::string zoneId;
    std::string zoneName;
    std::string ext; // the role's times as JSON
};

/// Both in seconds since 1970-01-01 UTC.
struct SDKRoleTimeInfo
{
    int64_t roleCTime = 0;      // when the role was made
    int64_t roleLevelMTime = 0; // when it was last reported
};
RECORD_FIELDS(SDKRoleTimeInfo, roleCTime, roleLevelMTime)

/// The way to one kind of SDK. What the SDK has to say, its handler passes on to SDKMgr.
class ISDKHandler
{
public:
    virtual ~ISDKHandler() = default;

    virtual void InitSDK() = 0;
    virtual void Login() = 0;
    virtual void Logout() = 0;
    virtual void AccountSwitch() = 0;
    virtual void Exit() = 0;
    /// Begins a purchase. Its end is the server's to tell.
    virtual void Pay(const BaseCharge& charge) = 0;
    /// The type tells why: "1" for a new role, "2" for a login.
    virtual void Submit(const SDKGameInfo& role, const SDKRoleTimeInfo& times, const std::string& dataType) = 0;

    virtual eSDKType sdkType() const = 0;
    /// After a logout the player has to log in to the SDK again.
    virtual bool NeedRelogin() const = 0;
};
