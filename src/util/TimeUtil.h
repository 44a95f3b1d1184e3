#pragma once

#include <cstdint>
#include <string>

/// Date and time of day on a wall, in the device's time zone.
struct LocalTime
{
    int32_t year = 1970;
    int32_t month = 1;
    int32_t day = 1;
    int32_t hour = 0;
    int32_t minute = 0;
    int32_t second = 0;
    int32_t dayOfWeek = 4; // Monday 1 to Sunday 7
    int32_t dayOfYear = 1;
};

/// The client's clock: whatever has a time goes by the server's, which is the device's plus what they differed by at
/// the last login. Stamps are milliseconds since 1970-01-01 UTC.
namespace TimeUtil
{

inline constexpr int64_t ONE_SECOND_MILLIS = 1000;
inline constexpr int64_t ONE_MINUTE_MILLIS = 60 * ONE_SECOND_MILLIS;
inline constexpr int64_t ONE_HOUR_MILLIS = 60 * ONE_MINUTE_MILLIS;
inline constexpr int64_t ONE_DAY_MILLIS = 24 * ONE_HOUR_MILLIS;

/// What the server's clock shows now; it counts on from there.
void SetServerTime(int64_t stamp);
int64_t GetServerTime();
/// How long ago a stamp was, in milliseconds.
int64_t getTimeSpanToNow(int64_t stamp);

LocalTime GetServerDate();
LocalTime GetDateByStamp(int64_t stamp);
/// The stamp of a date and time; its days of week and year don't matter.
int64_t GetTimeStamp(const LocalTime& time);

/// "1" for Monday to "7" for Sunday, as tables list them.
std::string GetDayOfWeek();
/// The same as a number for days that begin at this hour.
int32_t GetDayOfWeekWithOffset(int32_t offset);

// --- stamps as text

/// "2026/1/5 09:05"
std::string GetTimeStr(int64_t stamp);
/// "2026-1-5 09:05"
std::string GetTimeStrByChinese(int64_t stamp);
/// "09:05"
std::string GetTimeStrInDay(int64_t stamp);

// --- spans as text

enum class eCDTime : int32_t
{
    Format, // "25:01:01"
    Short,  // "01:01"
};
/// A countdown; what is over shows zeros.
std::string GetCDTime(int64_t seconds, eCDTime form = eCDTime::Format);
/// Days, hours, minutes and, if asked for, seconds in words, from the largest that isn't 0 on.
std::string ParseTimeMillis2Str(int64_t milliseconds, bool showSecond);
/// Hours and minutes: "1:1"
std::string GetTimePeriodStr(int64_t milliseconds);
/// Minutes and seconds: "121:00"
std::string GetTimeSecendPeriodStr(int64_t milliseconds);

enum class eTimeBefore : int32_t
{
    Month, // weeks, and months from 31 days on
    Week,
};
/// How long ago, in words, by the largest unit.
std::string GetTimeDesc(int64_t seconds, eTimeBefore largest = eTimeBefore::Month);
/// The same for a stamp.
std::string GetStrTimeBefore(int64_t stamp);
/// How long until then, in words, by the largest unit.
std::string GetFutureTimeDesc(int64_t milliseconds);
/// The same for a stamp.
std::string func(int64_t stamp);

} // namespace TimeUtil
