#include "app/Settings.h"

#include "core/AppConst.h"
#include "core/InstallStatistics.h"
#include "engine/base/Log.h"
#include "engine/phone/Phone.h"
#include "net/NetworkSettings.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/ResServerInfo.h"
#include "startup/sdk/RavlokSDKCallback.h"
#include "util/JsonRecord.h"

#include <fstream>
#include <iterator>

std::optional<Settings> Settings::Read(const std::filesystem::path& file)
{
    std::ifstream stream(file);
    const std::string text(std::istreambuf_iterator<char>(stream), {});
    const std::optional<Json::Object> object = Json::ParseObject(text);
    if (!object)
    {
        engine::Log::Error("Settings {}: {}", file.string(), stream.is_open() ? "no JSON object" : "missing");
        return std::nullopt;
    }
    Settings settings;
    JsonRecord::Update(RecordTypeOf<Settings>(), &settings, *object);
    return settings;
}

void Settings::Apply() const
{
    ResServerAddress::Addresses = versionServices;
    LoginServerAddressInfo::DefaultAddress = loginServer;
    NetworkSettings::Instance().scrambleConstant = static_cast<uint8_t>(codecConstant);
    NetworkSettings::Instance().useTls = useTls;
    AppConst::EncryptPassword = scriptListPassword;
    RavlokSDKCallback::appid = sdk.appId;
    RavlokSDKCallback::appkey = sdk.appKey;
    engine::Phone::SetPaymentService(sdk.paymentService);
    InstallStatistics::Instance().address = install.statisticsService;
    InstallStatistics::Instance().signingValue = install.signingValue;
}
