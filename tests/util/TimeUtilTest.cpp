/*
 * Tests dates, weekdays and spans of time against a fixed moment, zone and text source. The
 * fixture sets these three before a test and resets them after it, since they would otherwise
 * carry over into later tests. Stamps are in milliseconds, and dates are worked out in the zone
 * set through TZ, where the starting moment is 05:00.
 */
#include "util/TimeUtil.h"

#include "engine/time/Clock.h"
#include "support/EngineTest.h"
#include "util/CodeText.h"

#include <cstdlib>

using namespace TimeUtil;

/// A device in a zone with summer time. Its clock stands at Monday, 2026-01-05 04:00 UTC; texts are "<key>".
class TimeUtilTest : public EngineTest
{
protected:
    TimeUtilTest()
    {
        // One hour ahead of UTC in winter and two in summer, which lasts from the last Sunday of
        // March to the last Sunday of October.
        SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
        CodeText::SetSource([](std::string_view key) { return "<" + std::string(key) + ">"; });
        SetServerTime(DeviceTime);
    }
    ~TimeUtilTest() override
    {
        CodeText::SetSource({});
        SetServerTime(engine::Clock::NowMilliseconds());
        unsetenv("TZ");
        tzset();
    }
    static void SetZone(const char* zone)
    {
        setenv("TZ", zone, 1);
        // The C library takes up the changed TZ here.
        tzset();
    }

    static constexpr int64_t DeviceTime = 1767585600000;
};

TEST_F(TimeUtilTest, CountsOnFromTheServersTime)
{
    SetServerTime(DeviceTime + 5 * ONE_MINUTE_MILLIS);
    Step(10);
    EXPECT_EQ(GetServerTime(), DeviceTime + 5 * ONE_MINUTE_MILLIS + 10000);
    EXPECT_EQ(getTimeSpanToNow(DeviceTime), 5 * ONE_MINUTE_MILLIS + 10000);
    EXPECT_EQ(GetTimeStr(GetServerTime()), "2026/1/5 05:05");
    EXPECT_EQ(GetServerDate().minute, 5);
}

TEST_F(TimeUtilTest, DatesUseTheZoneOffsetOfTheirOwnMoment)
{
    // 180 days on is 4 July, when the zone is two hours ahead, so 04:00 UTC becomes 06:00. 5
    // January is day 5 of the year, which makes this day 5 + 180 = 185.
    const int64_t july = DeviceTime + 180 * ONE_DAY_MILLIS;
    EXPECT_EQ(GetTimeStrInDay(july), "06:00") << "though it is winter now";
    for (const int64_t stamp : {int64_t(0), DeviceTime, july})
    {
        EXPECT_EQ(GetTimeStamp(GetDateByStamp(stamp)), stamp);
    }
    EXPECT_EQ(GetDateByStamp(july).dayOfYear, 185);
}

TEST_F(TimeUtilTest, DaysOfTheWeekCanBeginLater)
{
    EXPECT_EQ(GetDayOfWeek(), "1");
    EXPECT_EQ(GetDayOfWeekWithOffset(5), 1) << "it is five o'clock";
    SetServerTime(DeviceTime - 1000);
    // One second before five still belongs to Sunday, day 7, when the day begins at five.
    EXPECT_EQ(GetDayOfWeekWithOffset(5), 7);
    EXPECT_EQ(GetDayOfWeekWithOffset(0), 1);
    SetServerTime(DeviceTime - ONE_DAY_MILLIS);
    EXPECT_EQ(GetDayOfWeek(), "7");
    EXPECT_EQ(GetDayOfWeekWithOffset(6), 6);
}

TEST_F(TimeUtilTest, SpansAsText)
{
    // The units differ: GetCDTime and GetTimeDesc take seconds, the others milliseconds.
    // GetTimeDesc counts in weeks until 31 days have passed, and with eTimeBefore::Week it still
    // does so then. The short form shows 3700 seconds as 01:40, without the hour.
    const int64_t day = 86400;
    const struct
    {
        std::string text;
        const char* expected;
    } cases[] = {
        {GetCDTime(-5), "00:00:00"},
        {GetCDTime(day + 3661), "25:01:01"},
        {GetCDTime(3700, eCDTime::Short), "01:40"},
        {ParseTimeMillis2Str((day + 3661) * 1000, true), "1<183>1<184>1<185>1<186>"},
        {ParseTimeMillis2Str(ONE_HOUR_MILLIS, false), "1<184>0<185>"},
        {ParseTimeMillis2Str(500, true), ""},
        {GetTimePeriodStr(61 * ONE_MINUTE_MILLIS), "1:1"},
        {GetTimeSecendPeriodStr(65000), "01:05"},
        {GetTimeSecendPeriodStr(121 * ONE_MINUTE_MILLIS), "121:00"},
        {GetTimeDesc(31 * day - 1), "4<178>"},
        {GetTimeDesc(31 * day, eTimeBefore::Week), "4<178>"},
        {GetTimeDesc(31 * day), "1<177>"},
        {GetTimeDesc(8 * day - 1), "7<179>"},
        {GetTimeDesc(3600), "1<180>"},
        {GetTimeDesc(3599), "59<181>"},
        {GetTimeDesc(-1), "<182>"},
        {GetFutureTimeDesc(2 * ONE_DAY_MILLIS), "2<172>"},
        {GetFutureTimeDesc(ONE_MINUTE_MILLIS), "1<174>"},
        {GetFutureTimeDesc(1), "<176>"},
        {GetFutureTimeDesc(0), "<175>"},
    };
    for (const auto& [text, expected] : cases)
    {
        EXPECT_EQ(text, expected);
    }
}

TEST_F(TimeUtilTest, OldRecordsByTheServersClock)
{
    SetServerTime(DeviceTime + 400 * ONE_DAY_MILLIS);
    EXPECT_EQ(GetStrTimeBefore(DeviceTime), "13<177>") << "more milliseconds than 32 bits hold";
    EXPECT_EQ(func(DeviceTime + 403 * ONE_DAY_MILLIS), "3<172>");
}
