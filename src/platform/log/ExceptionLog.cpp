#include "platform/log/ExceptionLog.h"

#include "platform/log/ParseClassValue.h"

void ExceptionLog::setReason(const std::string& type, const std::string& text)
{
    optype = type;
    reason = "reason:" + text;
}

std::string ExceptionLog::getLogValue()
{
    return LogFormat::Envelope(ParseClassValue::ParseLogTemplate(
        "printTime|core_client|zoneId|printTime|exception|zoneId|regChannelId_uid|accountId|subChannelId|subChannelId|"
        "5||phoneOp|netType|phoneType|clientVersion|clientIp|imei|imac|sdkVersion|sdk_id|||optype||1|reason|adLinkId",
        ParseClassValue::ParseObjectValue(*this)));
}
