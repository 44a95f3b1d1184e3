#pragma once

#include "platform/log/LogInterface.h"
#include "util/RecordFields.h"

#include <optional>
#include <string>

/// An exception, and on which device of which player it happened.
struct ExceptionLog : LogInterface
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
    std::optional<std::string> reason;
    std::string adLinkId;
    std::string zoneId = "0";

    void init() override;
    void setReason(const std::string& type, const std::string& text);
    /// A line of 28 fields.
    std::string getLogValue() override;
};
RECORD_FIELDS(ExceptionLog, printTime, regChannelId_uid, accountId, subChannelId, phoneOp, netType, phoneType,
              clientVersion, clientIp, imei, imac, sdkVersion, sdk_id, optype, reason, adLinkId, zoneId)
