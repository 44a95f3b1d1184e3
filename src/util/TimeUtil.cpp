/*
 * Keeps the offset between the server's clock and the device's, and turns stamps and spans into
 * dates and words. Every reading of server time adds that offset to the device's present time, so
 * SetServerTime must come first for the results to follow the server. Dates are broken down in the
 * device's time zone. Stamps are milliseconds, while some span functions take seconds, so callers
 * must check which unit a function expects.
 */
#include "util/TimeUtil.h"

#include "engine/time/Clock.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>

namespace TimeUtil
{

// Holds the difference, not a time: a server at 5,000 and a device at 2,000 give 3,000, and when
// the device reaches 2,500 the server time is 5,500. Until it is set it is 0, which means the
// device's own clock.
static int64_t g_ahead = 0; // the server's clock, in milliseconds

static constexpr int64_t Minute = 60;
static constexpr int64_t Hour = 60 * Minute;
static constexpr int64_t Day = 24 * Hour;

void SetServerTime(int64_t stamp)
{
    g_ahead = stamp - engine::Clock::NowMilliseconds();
}

int64_t GetServerTime()
{
    return engine::Clock::NowMilliseconds() + g_ahead;
}

int64_t getTimeSpanToNow(int64_t stamp)
{
    return GetServerTime() - stamp;
}

// --- dates

LocalTime GetServerDate()
{
    return GetDateByStamp(GetServerTime());
}

LocalTime GetDateByStamp(int64_t stamp)
{
    const std::tm local =
        engine::Clock::ToLocal(std::chrono::system_clock::time_point(std::chrono::milliseconds(stamp)));
    // std::tm counts years from 1900, months and days of the year from 0, and has Sunday as 0, so
    // each of these is shifted here. GetTimeStamp undoes the shifts for year and month.
    return {.year = local.tm_year + 1900,
            .month = local.tm_mon + 1,
            .day = local.tm_mday,
            .hour = local.tm_hour,
            .minute = local.tm_min,
            .second = local.tm_sec,
            .dayOfWeek = local.tm_wday == 0 ? 7 : local.tm_wday,
            .dayOfYear = local.tm_yday + 1};
}

int64_t GetTimeStamp(const LocalTime& time)
{
    std::tm local{};
    local.tm_year = time.year - 1900;
    local.tm_mon = time.month - 1;
    local.tm_mday = time.day;
    local.tm_hour = time.hour;
    local.tm_min = time.minute;
    local.tm_sec = time.second;
    // A negative value lets mktime work out whether daylight saving time applied on that date.
    // Left at 0, it would claim standard time and could put summer stamps an hour off.
    local.tm_isdst = -1; // as it was then
    return std::mktime(&local) * ONE_SECOND_MILLIS;
}

std::string GetDayOfWeek()
{
    return std::to_string(GetServerDate().dayOfWeek);
}

int32_t GetDayOfWeekWithOffset(int32_t offset)
{
    const LocalTime now = GetServerDate();
    const bool isDayBefore = now.hour < offset;
    // Steps back one day within 1 to 7: Monday gives (1 + 5) % 7 + 1 = 7, Tuesday gives (2 + 5) %
    // 7 + 1 = 1. With an offset of 5, Monday at 03:00 still counts as Sunday.
    return isDayBefore ? (now.dayOfWeek + 5) % 7 + 1 : now.dayOfWeek;
}

// --- stamps as text

std::string GetTimeStr(int64_t stamp)
{
    const LocalTime time = GetDateByStamp(stamp);
    return fmt::format("{}/{}/{} {:02}:{:02}", time.year, time.month, time.day, time.hour, time.minute);
}

std::string GetTimeStrByChinese(int64_t stamp)
{
    const LocalTime time = GetDateByStamp(stamp);
    return fmt::format("{}-{}-{} {:02}:{:02}", time.year, time.month, time.day, time.hour, time.minute);
}

std::string GetTimeStrInDay(int64_t stamp)
{
    const LocalTime time = GetDateByStamp(stamp);
    return fmt::format("{:02}:{:02}", time.hour, time.minute);
}

// --- spans as text

std::string GetCDTime(int64_t seconds, eCDTime form)
{
    const int64_t left = std::max<int64_t>(seconds, 0);
    const std::string minutes = fmt::format("{:02}:{:02}", left % Hour / Minute, left % Minute);
    // The short form drops whole hours, so 3,661 seconds show as "01:01". The long form doesn't
    // turn hours into days: 90,061 seconds show as "25:01:01".
    return form == eCDTime::Short ? minutes : fmt::format("{:02}:{}", left / Hour, minutes);
}

std::string ParseTimeMillis2Str(int64_t milliseconds, bool showSecond)
{
    const int64_t seconds = std::max<int64_t>(milliseconds, 0) / ONE_SECOND_MILLIS;
    const struct
    {
        int64_t amount;
        TextKey unit;
        bool isShown;
    } parts[] = {
        {seconds / Day, TextKey::Days, true},
        {seconds % Day / Hour, TextKey::Hours, true},
        {seconds % Hour / Minute, TextKey::Minutes, true},
        {seconds % Minute, TextKey::Seconds, showSecond},
    };
    std::string text;
    for (const auto& [amount, unit, isShown] : parts)
    {
        // Leading zeros are skipped, but once a unit is written the smaller ones follow even at 0,
        // as in one day, 0 hours, 5 minutes. A span under a minute without seconds gives an empty
        // text.
        if (isShown && (amount != 0 || !text.empty()))
        {
            text += std::to_string(amount) + Text(unit);
        }
    }
    return text;
}

std::string GetTimePeriodStr(int64_t milliseconds)
{
    return fmt::format("{}:{}", milliseconds / ONE_HOUR_MILLIS, milliseconds % ONE_HOUR_MILLIS / ONE_MINUTE_MILLIS);
}

std::string GetTimeSecendPeriodStr(int64_t milliseconds)
{
    return fmt::format("{:02}:{:02}", milliseconds / ONE_MINUTE_MILLIS,
                       milliseconds % ONE_MINUTE_MILLIS / ONE_SECOND_MILLIS);
}

static std::string Amount(int64_t amount, TextKey unit)
{
    return std::to_string(amount) + Text(unit);
}

// The limits for months and weeks lie one day above their divisors, so 30 days are still 4 weeks
// and 7 days are still 7 days. Amounts are rounded down. A negative span, from a stamp in the
// future, falls through to the last text.
std::string GetTimeDesc(int64_t seconds, eTimeBefore largest)
{
    if (seconds >= 31 * Day && largest == eTimeBefore::Month)
    {
        return Amount(seconds / (30 * Day), TextKey::MonthsAgo);
    }
    if (seconds >= 8 * Day)
    {
        return Amount(seconds / (7 * Day), TextKey::WeeksAgo);
    }
    if (seconds >= Day)
    {
        return Amount(seconds / Day, TextKey::DaysAgo);
    }
    if (seconds >= Hour)
    {
        return Amount(seconds / Hour, TextKey::HoursAgo);
    }
    if (seconds >= Minute)
    {
        return Amount(seconds / Minute, TextKey::MinutesAgo);
    }
    return Text(TextKey::JustNow);
}

std::string GetStrTimeBefore(int64_t stamp)
{
    return GetTimeDesc(getTimeSpanToNow(stamp) / ONE_SECOND_MILLIS);
}

std::string GetFutureTimeDesc(int64_t milliseconds)
{
    const int64_t seconds = milliseconds / ONE_SECOND_MILLIS;
    if (seconds >= Day)
    {
        return Amount(seconds / Day, TextKey::DaysLeft);
    }
    if (seconds >= Hour)
    {
        return Amount(seconds / Hour, TextKey::HoursLeft);
    }
    if (seconds >= Minute)
    {
        return Amount(seconds / Minute, TextKey::MinutesLeft);
    }
    // Tests the milliseconds, because 500 ms round down to 0 seconds and yet haven't expired.
    return Text(milliseconds <= 0 ? TextKey::HasExpired : TextKey::UnderOneMinute);
}

std::string func(int64_t stamp)
{
    return GetFutureTimeDesc(stamp - GetServerTime());
}

} // namespace TimeUtil
