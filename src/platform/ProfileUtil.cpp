#include "platform/ProfileUtil.h"

#include "core/GameDebug.h"
#include "engine/time/Clock.h"

#include <map>

namespace
{

std::map<ViewID, float> g_viewStarts;
float g_start = 0;
float g_globalStart = 0;

void LogSpan(std::string_view what, float start)
{
    const float seconds = engine::Clock::RealTime() - start;
    GameDebug::LogWithFormat(engine::LogKind::Information, "<color={}>{} cost time : {}s </color>",
                             ProfileUtil::GetProfileLogColor(seconds), what, seconds);
}

} // namespace

void ProfileUtil::StartViewWatch(ViewID view)
{
    g_viewStarts[view] = engine::Clock::RealTime();
}

void ProfileUtil::LogViewWatchTimeElapsed(ViewID view)
{
    if (const auto start = g_viewStarts.extract(view))
    {
        LogSpan("View - " + EnumName(view) + " start,", start.mapped());
    }
}

void ProfileUtil::StartTimeWatch()
{
    g_start = engine::Clock::RealTime();
}

void ProfileUtil::LogWatchTimeElapsed(const std::string& message)
{
    LogSpan(message + ",", g_start);
}

void ProfileUtil::StartGlobalTimeWatch()
{
    g_globalStart = engine::Clock::RealTime();
}

void ProfileUtil::LogGlobalWatchTimeElapsed(const std::string& message)
{
    LogSpan(message + ", global", g_globalStart);
}

std::string_view ProfileUtil::GetProfileLogColor(float seconds)
{
    return seconds < 0.33f ? "cyan" : seconds < 0.8f ? "orange" : "red";
}

std::string_view ProfileUtil::GetProfileLogColor(int64_t milliseconds)
{
    return milliseconds < 25 ? "cyan" : milliseconds < 150 ? "orange" : "red";
}
