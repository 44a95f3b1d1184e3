#pragma once

#include "util/RecordFields.h"

#include <optional>
#include <string>

/// Describes this installation to the login server and to the phone's logger. SDKMgr fills it before each login; what
/// it has not set is absent.
struct ClientInfo
{
    using Text = std::optional<std::string>;

    static ClientInfo& Instance();
    /// An object with all sixteen members in this order; an absent one is null.
    std::string parseToJson() const;

    Text channel;
    Text channelId;
    Text subChannelId;
    Text clientPlatForm;
    Text netType;
    Text clientVersion;
    Text phoneType;
    Text clientIp;
    Text imei;
    Text imac;
    Text phoneOp;
    Text sdkVersion;
    Text systemVersion;
    Text accountId;
    Text adLinkId; // never known
    Text packageName;
};
RECORD_FIELDS(ClientInfo, channel, channelId, subChannelId, clientPlatForm, netType, clientVersion, phoneType, clientIp,
              imei, imac, phoneOp, sdkVersion, systemVersion, accountId, adLinkId, packageName)
