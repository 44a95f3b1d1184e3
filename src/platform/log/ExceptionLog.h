#pragma once

#include "platform/log/IncidentLog.h"
#include "util/RecordFields.h"

#include <optional>
#include <string>

/// An exception, and on which device of which player it happened.
struct ExceptionLog : IncidentLog
{
    std::optional<std::string> reason;

    void setReason(const std::string& type, const std::string& text);
    /// A line of 28 fields.
    std::string getLogValue() override;
};
RECORD_FIELDS(ExceptionLog, printTime, regChannelId_uid, accountId, subChannelId, phoneOp, netType, phoneType,
              clientVersion, clientIp, imei, imac, sdkVersion, sdk_id, optype, reason, adLinkId, zoneId)
