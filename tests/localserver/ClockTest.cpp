/*
 * Replaces clock_gettime for the whole test program, so that the wall clock can be shifted while
 * the other clocks run on, and checks that the client's and the server's time do not follow.
 */
#include "engine/time/Clock.h"

#include "localserver/Clock.h"

#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <unistd.h>

using std::chrono::seconds;

namespace
{

seconds correction{};

} // namespace

/// The system's own, on a device whose date somebody corrects.
extern "C" int clock_gettime(clockid_t clock, timespec* time) noexcept
{
    // The raw system call, as clock_gettime would call itself.
    const long result = syscall(SYS_clock_gettime, clock, time);
    time->tv_sec += clock == CLOCK_REALTIME ? correction.count() : 0;
    return static_cast<int>(result);
}

TEST(LocalServerClock, NeitherSideFollowsADeviceWhoseDateIsCorrected)
{
    engine::Clock::Reset();
    const localserver::Clock server;
    const int64_t client = engine::Clock::NowMilliseconds();
    const int64_t before = server.Now();
    for (const seconds by : {seconds(-300), seconds(300)})
    {
        correction = by;
        // Proves that the replacement is in effect; without it the checks below would pass for
        // nothing.
        ASSERT_NEAR(std::chrono::system_clock::now().time_since_epoch() / seconds(1), before / 1000 + by.count(), 10);
        EXPECT_NEAR(engine::Clock::NowMilliseconds(), client, 10'000);
        EXPECT_NEAR(server.Now(), before, 10'000);
    }
    correction = {};
}
