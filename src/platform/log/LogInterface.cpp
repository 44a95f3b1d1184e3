#include "platform/log/LogInterface.h"

#include "engine/time/Clock.h"
#include "platform/PlatformHooks.h"
#include "tables/VersionInfo/VersionInfo.h"
#include "util/Json.h"

#include <fmt/chrono.h>

std::string LogFormat::Envelope(std::string_view line)
{
    const Json::Object headers{{"versions", PlatformHooks::Instance().clientVersion()}, {"project", GameName}};
    return Json::Write(Json::Array{Json::Object{{"headers", headers}, {"body", line}}});
}

std::string LogFormat::LocalTime()
{
    return fmt::format("{:%Y-%m-%d %H:%M:%S}", engine::Clock::ToLocal(engine::Clock::Now()));
}

std::string LogFormat::PackageVersion()
{
    const auto version = VersionInfoHelper::GetVersionInfoCfg();
    return version ? fmt::format("{}.{}.{}_{}", version->main, version->sub, version->third, version->patch) : "";
}
