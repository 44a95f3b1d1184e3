/*
 * Reports how an update went: the start stores version, size and clock, and the two endings turn
 * these into small JSON records for LogService. PatchLog carries such an event as one log line
 * instead, laid out by a template of field names. The endings read what the start has stored, so
 * NotifyPatchStart has to come first.
 */
#include "startup/PatchRecord.h"

#include "platform/log/LogService.h"
#include "platform/log/ParseClassValue.h"
#include "util/JsonRecord.h"
#include "util/TimeUtil.h"

namespace
{

// Filled by position below with nothing but texts, so members that change places would still
// compile and land under the wrong name.
struct PatchSuccessLog
{
    std::string optype;
    std::string last_client_version;
    std::string time_download; // and to install, in milliseconds
    std::string size_patch;
};
RECORD_FIELDS(PatchSuccessLog, optype, last_client_version, time_download, size_patch)

struct PatchFailLog
{
    std::string optype;
    std::string reason;
    std::string last_client_version;
    std::string size_patch;
};
RECORD_FIELDS(PatchFailLog, optype, reason, last_client_version, size_patch)

} // namespace

void PatchRecord::NotifyPatchStart(int64_t size, const std::string& version)
{
    currentVersion = version;
    fileSize = size;
    startTime = TimeUtil::GetServerTime();
}

void PatchRecord::NotifyPatchFail(const std::string& reason) const
{
    LogService::SendPatchFail(
        JsonUtil::ToJson(PatchFailLog{"patch_exception", reason, currentVersion, std::to_string(fileSize)}));
}

void PatchRecord::NotifyPatchFinish() const
{
    // A start at 5000 and an end at 12500 are reported as "7500".
    const int64_t time = TimeUtil::GetServerTime() - startTime;
    LogService::SendPatchFinish(JsonUtil::ToJson(
        PatchSuccessLog{"patch_finish", currentVersion, std::to_string(time), std::to_string(fileSize)}));
}

void PatchLog::setPatch(const std::string& type, const std::string& text)
{
    optype = type;
    patchLog = text;
}

// The repeated names and the empty places between double bars count towards the 28 fields.
std::string PatchLog::getLogValue()
{
    return LogFormat::Envelope(ParseClassValue::ParseLogTemplate(
        "printTime|core_client|zoneId|printTime|patch|zoneId|regChannelId_uid|accountId|subChannelId|subChannelId|"
        "5||phoneOp|netType|phoneType|clientVersion|clientIp|imei|imac|sdkVersion|sdk_id|sdkVersion||optype||1|"
        "patchLog|adLinkId",
        ParseClassValue::ParseObjectValue(*this)));
}
