#include "core/InstallStatistics.h"

#include "engine/assets/Digest.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/net/WebRequest.h"
#include "engine/time/Clock.h"

#include <initializer_list>
#include <string_view>
#include <utility>

InstallStatistics& InstallStatistics::Instance()
{
    static InstallStatistics statistics;
    return statistics;
}

engine::Routine InstallStatistics::Send()
{
    constexpr std::string_view Done = "FirstLogin";
    if (Instance().address.empty() || engine::Preferences::GetInt(Done) != 0)
    {
        co_return;
    }
    engine::Preferences::SetInt(Done, 1);
    engine::WebRequest request({.url = Instance().Url()});
    co_await engine::Until([&] { return request.IsDone(); });
    engine::Log::Error("{}", request.Error().empty() ? "Install send " + request.Body()
                                                     : "Install send error  " + request.Error());
}

std::string InstallStatistics::Url() const
{
    constexpr std::string_view Game = "qelv";
    const std::string time = std::to_string(engine::Clock::NowMilliseconds() / 1000);
    const std::string device = deviceId();
    const std::string ip = engine::Device::NetworkAddress();
    const std::string system = systemVersion();
    const std::string sign = engine::Digest::Md5(std::string(Game) + time + device + signingValue);
    const std::initializer_list<std::pair<std::string_view, std::string_view>> values = {
        {"m", "QelvRoleData"}, {"action", "GameStall"}, {"game_id", Game},  {"time", time}, {"ip", ip},
        {"idfa", device},      {"browser", "Safari"},   {"system", system}, {"sign", sign},
    };
    std::string url = address + "cron.php";
    char separator = '?';
    for (const auto& [key, value] : values)
    {
        url.append(1, separator).append(key).append("=").append(engine::EscapeForUrl(value));
        separator = '&';
    }
    return url;
}
