#include "platform/PlatformWiring.h"

#include "core/CoreHooks.h"
#include "core/InstallStatistics.h"
#include "net/NetworkHooks.h"
#include "platform/DeviceInfo.h"
#include "platform/PhoneInfoObject.h"
#include "platform/PlatformTypes.h"
#include "platform/charge/IOSPaymentView.h"
#include "platform/charge/NetMsg_Charge.h"
#include "platform/http/WwwDownLoadFile.h"
#include "platform/log/GuiConsole.h"
#include "platform/log/LogService.h"
#include "platform/notify/LocalMessage.h"
#include "platform/sdk/SDKHandlerFactory.h"
#include "platform/sdk/SDKMgr.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

namespace
{

void JoinSdk()
{
    SDKHandlerFactory::Clear();
    SDKMgr& sdk = SDKMgr::Instance();
    sdk = {}; // one process may start the client twice

    CoreHooks& core = CoreHooks::Instance();
    core.initSdk = [&sdk] { sdk.InitSDK(); };
    core.hasSdk = [&sdk] { return sdk.HaveSDK(); };
    core.logoutOfSdk = [&sdk] { sdk.Logout(); };
    core.askToExit = [&sdk] { sdk.Exit(); };
    core.isLoggedIn = [&sdk] { return sdk.LoginGame; };
}

} // namespace

void WirePlatform()
{
    ScriptTypes::Describe({DescribePlatform});
    engine::ComponentType::Register(GuiConsole::StaticType());
    ViewHooks::Instance().Add<IOSPaymentView>();
    JoinSdk();

    CoreHooks& core = CoreHooks::Instance();
    core.bootComponents.push_back(&LocalMessage::StaticType());
    core.bootComponents.push_back(&WwwDownLoadFile::StaticType());
    core.readDeviceInfo = DeviceInfo::InitDeviceInfo;
    core.loginRegistrations.push_back({"NetMsg_Charge", NetMsg_Charge::Init});
    core.reset.push_back({"SDKMgr", [] { SDKMgr::Instance().Reset(); }});

    InstallStatistics& statistics = InstallStatistics::Instance();
    statistics.deviceId = [] { return LogService::getPhoneInfo().imei.value_or(""); };
    statistics.systemVersion = [] { return LogService::getPhoneInfo().systemVersion.value_or(""); };

    NetworkHooks::Instance().reportWeakNetwork = LogService::SendWeakNetLog;
}
