#pragma once

#include "platform/log/LogInterface.h"

#include <optional>
#include <string>

/// What the reports of something that happened tell of player and device.
struct IncidentLog : LogInterface
{
    std::string printTime;
    std::string regChannelId_uid;
    std::string accountId;
    std::string subChannelId;
    std::string phoneOp;
    std::string netType;
    std::string phoneType;
    std::string clientVersion;
    std::string clientIp;
    std::string imei;
    std::string imac;
    std::string sdkVersion;
    std::string sdk_id;
    std::optional<std::string> optype;
    std::string adLinkId;
    std::string zoneId = "0";

    void init() override;
};
