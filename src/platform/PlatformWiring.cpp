#include "platform/PlatformWiring.h"

#include "core/CoreHooks.h"
#include "core/InstallStatistics.h"
#include "net/NetworkHooks.h"
#include "platform/DeviceInfo.h"
#include "platform/PhoneInfoObject.h"
#include "platform/PlatformTypes.h"
#include "platform/http/WwwDownLoadFile.h"
#include "platform/log/GuiConsole.h"
#include "platform/log/LogService.h"
#include "platform/notify/LocalMessage.h"
#include "script/ScriptType.h"

void WirePlatform()
{
    ScriptTypes::Describe({DescribePlatform});
    engine::ComponentType::Register(GuiConsole::StaticType());

    CoreHooks& core = CoreHooks::Instance();
    core.bootComponents.push_back(&LocalMessage::StaticType());
    core.bootComponents.push_back(&WwwDownLoadFile::StaticType());
    core.readDeviceInfo = DeviceInfo::InitDeviceInfo;

    InstallStatistics& statistics = InstallStatistics::Instance();
    statistics.deviceId = [] { return LogService::getPhoneInfo().imei.value_or(""); };
    statistics.systemVersion = [] { return LogService::getPhoneInfo().systemVersion.value_or(""); };

    NetworkHooks::Instance().reportWeakNetwork = LogService::SendWeakNetLog;
}
