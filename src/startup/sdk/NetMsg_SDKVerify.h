#pragma once

#include "util/RecordFields.h"

#include <optional>
#include <string>

enum class eSDKType : int32_t;

/// Whom the SDK has logged in, as the login server wants to know it. What the SDK didn't tell is absent.
struct SDKVerifyInfo
{
    using Text = std::optional<std::string>;

    Text gameId;
    Text channel;
    Text userId;
    Text sid;
    Text ext;
    Text version;
    Text sign;
    Text loginToken;
};
RECORD_FIELDS(SDKVerifyInfo, gameId, channel, userId, sid, ext, version, sign, loginToken)

/// Proves the SDK's login to the login server, which knows the game account that belongs to it.
class NetMsg_SDKVerify
{
public:
    /// Over the present connection. A success is a platform login; after a failure the SDK logs out.
    static void sendSDKVerifyAndLoginPlatform(eSDKType kind, const SDKVerifyInfo& info);
};
