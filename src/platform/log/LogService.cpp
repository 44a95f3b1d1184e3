#include "platform/log/LogService.h"

#include "core/ClientFolders.h"
#include "core/LocalDataMgr.h"
#include "core/SafeRun.h"
#include "core/UIThreadEventMgr.h"
#include "engine/phone/Phone.h"
#include "platform/PhoneInfoObject.h"
#include "platform/PlatformHooks.h"
#include "platform/log/DeviceLog.h"
#include "platform/log/LogMgr.h"
#include "util/JsonRecord.h"

#include <utility>

namespace
{

struct WeakNetworkLog
{
    std::string optype;
    std::string exception_reason;
};
RECORD_FIELDS(WeakNetworkLog, optype, exception_reason)

bool g_isPhoneAsked = false;
bool g_isFirstRunSent = false;

void CallLogger(std::string_view method, engine::Phone::Arguments arguments)
{
    engine::Phone::Call("com.quillmere.qelv.log.LogMgr", method, std::move(arguments));
}

void SetUpLogger()
{
    const PlatformHooks& hooks = PlatformHooks::Instance();
    CallLogger("initLogServerAddress", {hooks.logServerAddress()});
    CallLogger("initClientInfo", {hooks.clientVersion(), std::string(LogFormat::GameName)});
    CallLogger("initLogSavePath", {ClientFolders::Data()});
    RegLog device;
    device.init();
    hooks.describeClient(device);
}

void SendFirstRun()
{
    if (std::exchange(g_isFirstRunSent, true))
    {
        return;
    }
    FirstRunLog report;
    LogMgr::SendLog(report,
                    [](const SendLogResult& result)
                    {
                        if (result.BlnSuccess)
                        {
                            LocalDataMgr::SetString("FirstRun", "1");
                        }
                    });
}

void Send(eBILogType type, const std::string& report)
{
    SafeRun("reporting to the phone's logger", [&] { CallLogger("sendLog", {EnumName(type), report}); });
}

} // namespace

void LogService::Init()
{
    g_isPhoneAsked = false;
    g_isFirstRunSent = false;
    getPhoneInfo();
}

PhoneInfoObject& LogService::getPhoneInfo()
{
    PhoneInfoObject& info = PhoneInfoObject::Instance();
    if (!std::exchange(g_isPhoneAsked, true))
    {
        info.initPhoneInfo();
    }
    return info;
}

void LogService::LogFirstOpen()
{
    MultiTasks::UIThreadEventMgr::CheckRunInUIThread(
        []
        {
            SafeRun("setting up the phone's logger", SetUpLogger);
            SendFirstRun();
        });
}

void LogService::SendWeakNetLog()
{
    const std::string memory = getPhoneInfo().totalMemory.value_or("");
    Send(eBILogType::CrashLog, JsonUtil::ToJson(WeakNetworkLog{"exception_weak", "网络超时#ram:" + memory}));
}

void LogService::SendPatchFinish(const std::string& report)
{
    Send(eBILogType::PatchFinish, report);
}

void LogService::SendPatchFail(const std::string& report)
{
    Send(eBILogType::PatchFail, report);
}
