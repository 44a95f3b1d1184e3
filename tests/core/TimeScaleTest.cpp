/*
 * Checks which of pause, slow motion and speed sets the clock when several are in force.
 */
#include "core/TimeScale.h"

#include "engine/time/Clock.h"

#include <gtest/gtest.h>

using engine::Clock;

TEST(TimeScale, APauseGoesBeforeSlowMotionAndThatBeforeTheSpeed)
{
    TimeScale::SetSpeed(3);
    TimeScale::StartSlowMotion(0.25f);
    EXPECT_EQ(Clock::TimeScale(), 0.25f);
    TimeScale::SetSpeed(2);
    EXPECT_EQ(Clock::TimeScale(), 0.25f);

    TimeScale::Pause();
    // Ends beneath the pause, so the speed of 2 shows only after Resume.
    TimeScale::EndSlowMotion();
    EXPECT_EQ(Clock::TimeScale(), 0);
    TimeScale::Resume();
    EXPECT_EQ(Clock::TimeScale(), 2);

    TimeScale::StartSlowMotion(0.25f);
    TimeScale::Pause();
    // Drops slow motion and speed but not the pause.
    TimeScale::EndSpeeds();
    EXPECT_EQ(Clock::TimeScale(), 0);
    TimeScale::Resume();
    EXPECT_EQ(Clock::TimeScale(), 1);
}
