#include "platform/log/ExceptionLog.h"

#include "platform/PhoneInfoObject.h"
#include "platform/PlatformHooks.h"
#include "platform/log/LogService.h"
#include "platform/log/ParseClassValue.h"
#include "platform/sdk/SDKMgr.h"
#include "playerdata/GameData.h"

void ExceptionLog::init()
{
    const PhoneInfoObject& phone = LogService::getPhoneInfo();
    imei = phone.imei.value_or("");
    clientIp = phone.ip.value_or("");
    imac = phone.mac.value_or("");
    phoneOp = phone.carrier.value_or("");
    phoneType = phone.deviceModel.value_or("");
    netType = phone.netType.value_or("");

    const SDKMgr& sdk = SDKMgr::GetInstance();
    accountId = GameData::AccountId();
    regChannelId_uid = accountId.empty() ? "" : sdk.ChannelId + "_" + accountId;
    sdkVersion = sdk.Version.value_or("");
    sdk_id = sdk.AppId.value_or("");
    subChannelId = std::to_string(sdk.SubChannelId);
    clientVersion = PlatformHooks::Instance().clientVersion();
    printTime = LogFormat::LocalTime();
}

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
