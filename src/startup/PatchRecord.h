#pragma once

#include "platform/log/IncidentLog.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// Measures the installing of one update and reports how it ended.
class PatchRecord
{
public:
    /// Before the download begins.
    void NotifyPatchStart(int64_t size, const std::string& version);
    // One of these at the end.
    void NotifyPatchFail(const std::string& reason) const;
    void NotifyPatchFinish() const;

private:
    std::string currentVersion;
    int64_t startTime = 0; // in the server's milliseconds
    int64_t fileSize = 0;
};

/// The same as a line for the log server.
struct PatchLog : IncidentLog
{
    std::optional<std::string> patchLog;

    void setPatch(const std::string& type, const std::string& text);
    /// A line of 28 fields.
    std::string getLogValue() override;
};
RECORD_FIELDS(PatchLog, printTime, regChannelId_uid, accountId, subChannelId, phoneOp, netType, phoneType,
              clientVersion, clientIp, imei, imac, sdkVersion, sdk_id, optype, adLinkId, zoneId, patchLog)
