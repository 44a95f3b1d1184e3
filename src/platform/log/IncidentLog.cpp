#include "platform/log/IncidentLog.h"

#include "platform/PhoneInfoObject.h"
#include "platform/PlatformHooks.h"
#include "platform/log/LogService.h"
#include "playerdata/GameData.h"

void IncidentLog::init()
{
    const PhoneInfoObject& phone = LogService::getPhoneInfo();
    imei = phone.imei.value_or("");
    clientIp = phone.ip.value_or("");
    imac = phone.mac.value_or("");
    phoneOp = phone.carrier.value_or("");
    phoneType = phone.deviceModel.value_or("");
    netType = phone.netType.value_or("");

    const PlatformHooks::Publisher publisher = PlatformHooks::Instance().publisher();
    accountId = GameData::AccountId();
    regChannelId_uid = accountId.empty() ? "" : publisher.channelId + "_" + accountId;
    sdkVersion = publisher.sdkVersion.value_or("");
    sdk_id = publisher.appId.value_or("");
    subChannelId = std::to_string(publisher.subChannelId);
    clientVersion = PlatformHooks::Instance().clientVersion();
    printTime = LogFormat::LocalTime();
}
