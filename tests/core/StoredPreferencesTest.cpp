/*
 * Checks what the client keeps between runs: values that are encoded on writing and decoded on
 * reading, and the times until which a question stays silent. Such a time is stored for each role
 * and key, and is always the next five o'clock in local time. The clock is driven by hand, so the
 * edges of a day can be hit exactly.
 */
#include "core/CoreHooks.h"
#include "core/LocalDataMgr.h"
#include "core/LocalStoreHelper.h"

#include "engine/base/Preferences.h"
#include "engine/time/Clock.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"

#include <ctime>

TEST_F(EngineTest, StoredValuesAreEncodedAndBadOnesReadAsMissing)
{
    LocalDataMgr::SetString("accountKey_0", "玩家1");
    EXPECT_EQ(LocalDataMgr::GetString("accountKey_0"), "玩家1");
    EXPECT_EQ(engine::Preferences::GetText("accountKey_0"), "546p5a62MQ==");
    // Written past LocalDataMgr, so the stored text can't be decoded and is read as if it were
    // missing.
    engine::Preferences::SetText("accountKey_0", "no base64!");
    EXPECT_EQ(LocalDataMgr::GetString("accountKey_0"), "");

    LocalDataMgr::SetObject("1Normal", Json::Array{"10001", "10002"});
    EXPECT_EQ(LocalDataMgr::GetObject("1Normal"), (Json::Array{"10001", "10002"}));
    EXPECT_EQ(LocalDataMgr::GetObject("2Normal"), std::nullopt);
    EXPECT_EQ(LocalDataMgr::GetInt("GameMusic", 1), 1);

    LogLines log;
    LocalDataMgr::CheckVersion();
    // The first call stores the current version, so the second finds no difference and logs
    // nothing.
    LocalDataMgr::CheckVersion();
    EXPECT_EQ(log.Count("Local Data Version Diff"), 1);
}

TEST_F(EngineTest, QuestionsAreSilentUntilFiveInTheMorning)
{
    using namespace LocalStoreHelper;
    constexpr LocalStoreKeys Key = LocalStoreKeys::DecomposeMagic;
    std::string role = "r1";
    // The role is captured by reference, so changing the variable later is enough to switch roles.
    CoreHooks::Instance().mainRoleId = [&] { return role; };
    const auto local = [](int year, int month, int day, int hour, int minute)
    {
        std::tm time{};
        // std::tm counts years from 1900 and months from 0. The -1 below lets mktime find out
        // whether summer time applies.
        time.tm_year = year - 1900;
        time.tm_mon = month - 1;
        time.tm_mday = day;
        time.tm_hour = hour;
        time.tm_min = minute;
        time.tm_isdst = -1;
        return std::chrono::system_clock::from_time_t(std::mktime(&time));
    };
    // Each pair holds a moment of asking and the end of the silence. At 4:59 that is one minute
    // later; at 5:00 sharp it is the next day. The last two cross the end of a month and of a
    // year.
    const std::pair<Time, Time> cases[] = {
        {local(2026, 3, 4, 4, 59), local(2026, 3, 4, 5, 0)},
        {local(2026, 3, 4, 5, 0), local(2026, 3, 5, 5, 0)},
        {local(2026, 2, 28, 23, 0), local(2026, 3, 1, 5, 0)},
        {local(2026, 12, 31, 12, 0), local(2027, 1, 1, 5, 0)},
    };
    EXPECT_TRUE(IsPassDefaultCheckTime(Key)) << "never asked";
    for (const auto& [now, next] : cases)
    {
        engine::Clock::DriveByHand(now);
        SaveDefaultCheckTime(Key);
        EXPECT_EQ(GetCheckTime(Key), next);
        EXPECT_FALSE(IsPassDefaultCheckTime(Key));
        engine::Clock::DriveByHand(next);
        EXPECT_TRUE(IsPassDefaultCheckTime(Key));
    }
    // At this moment r1 would still be silent, as its stored time lies in 2027.
    engine::Clock::DriveByHand(cases[0].first);
    role = "r2";
    EXPECT_TRUE(IsPassDefaultCheckTime(Key)) << "each role has its own";
    // A stored text that is no time counts as passed, so the question is asked again.
    SaveStr(Key, "tomorrow");
    EXPECT_TRUE(IsPassDefaultCheckTime(Key));
    // The hook refers to a local variable and must not outlive it.
    CoreHooks::Instance() = {};
}
