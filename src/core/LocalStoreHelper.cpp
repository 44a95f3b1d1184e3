/*
 * Stores values for each role in the engine's preferences by putting the main role's id before the
 * key's name. Check times go through the text functions as whole seconds and are compared with the
 * engine's clock. The key is built anew at each call, so a change of the main role also changes
 * which values are seen.
 */
#include "core/LocalStoreHelper.h"

#include "core/CoreHooks.h"
#include "engine/base/Preferences.h"
#include "engine/time/Clock.h"
#include "util/Numbers.h"

#include <ctime>

namespace Preferences = engine::Preferences;
using std::chrono::system_clock;

namespace LocalStoreHelper
{

namespace
{

Time NextFiveOClock(Time now)
{
    std::tm local = engine::Clock::ToLocal(now);
    // At 04:59 the result is 05:00 today, at exactly 05:00 it is 05:00 tomorrow.
    if (local.tm_hour >= 5)
    {
        ++local.tm_mday; // mktime carries it over months and years
    }
    local.tm_hour = 5;
    local.tm_min = 0;
    local.tm_sec = 0;
    // Lets mktime work out whether summer time holds on the target day, which can differ from
    // today.
    local.tm_isdst = -1;
    return system_clock::from_time_t(std::mktime(&local));
}

} // namespace

std::string GetKey(LocalStoreKeys key)
{
    return CoreHooks::Instance().mainRoleId() + "_" + EnumName(key);
}

void SaveDefaultCheckTime(LocalStoreKeys key)
{
    SaveCheckTime(key, NextFiveOClock(engine::Clock::Now()));
}

void SaveCheckTime(LocalStoreKeys key, Time time)
{
    SaveStr(key, std::to_string(system_clock::to_time_t(time)));
}

Time GetCheckTime(LocalStoreKeys key)
{
    const std::optional<int64_t> seconds = TryParseLong(GetStr(key));
    // The earliest time lies before now, so a check that was never stored counts as passed.
    return seconds ? system_clock::from_time_t(*seconds) : Time::min();
}

bool IsPassDefaultCheckTime(LocalStoreKeys key)
{
    return engine::Clock::Now() >= GetCheckTime(key);
}

void SaveStr(LocalStoreKeys key, const std::string& value)
{
    Preferences::SetText(GetKey(key), value);
}

std::string GetStr(LocalStoreKeys key)
{
    return Preferences::GetText(GetKey(key));
}

void SaveInt(LocalStoreKeys key, int32_t value)
{
    Preferences::SetInt(GetKey(key), value);
}

int32_t GetInt(LocalStoreKeys key)
{
    return Preferences::GetInt(GetKey(key));
}

void SaveFloat(LocalStoreKeys key, float value)
{
    Preferences::SetFloat(GetKey(key), value);
}

float GetFloat(LocalStoreKeys key)
{
    return Preferences::GetFloat(GetKey(key));
}

void DeleteKey(LocalStoreKeys key)
{
    Preferences::Delete(GetKey(key));
}

} // namespace LocalStoreHelper
