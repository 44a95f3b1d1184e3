/*
 * Checks smoothing, blending and random numbers mainly at the edges of their ranges, where a
 * division by zero or an overshoot would show.
 */
#include "engine/base/Math.h"
#include "engine/base/Random.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace engine;

TEST(Math, SmoothedApproachArrivesWithoutOvershooting)
{
    Vec3 point(0);
    Vec3 velocity(0);
    const Vec3 target(10, 0, 0);
    // A frame without length must not move the point.
    EXPECT_EQ(SmoothDamp(point, target, velocity, 0.3f, 0), point);
    float last = 0;
    // 90 frames of 1/30 s are 3 s, ten times the smoothing time, which is enough to come within
    // 0.01. The velocity is carried from call to call.
    for (int frame = 0; frame < 90; ++frame)
    {
        point = SmoothDamp(point, target, velocity, 0.3f, 1.0f / 30);
        EXPECT_GE(point.x, last);
        EXPECT_LE(point.x, 10);
        last = point.x;
    }
    EXPECT_NEAR(point.x, 10, 0.01f);
    EXPECT_NEAR(SmoothDamp(point, Vec3(0), velocity, 0, 1).x, 0, 0.01f) << "no smoothing time means at once";
}

TEST(Math, BlendsAreHeldBetweenTheirEnds)
{
    EXPECT_EQ(Lerp(Vec3(1), Vec3(3), 0.5f), Vec3(2));
    // The factor is held to 0 to 1, so 7 gives the end and -7 the start.
    EXPECT_EQ(Lerp(Vec3(1), Vec3(3), 7), Vec3(3));
    EXPECT_EQ(Lerp(Vec3(1), Vec3(3), -7), Vec3(1));
    EXPECT_EQ(Normalized(Vec3(0)), Vec3(0));
    const Quat half = Slerp(FromAngles({0, 0, 0}), FromAngles({0, 90, 0}), 0.5f);
    EXPECT_NEAR(ToAngles(half).y, 45, 0.001f);
}

TEST(Math, ChanceReachesItsBoundsAndRepeatsWithItsSeed)
{
    Random random(7);
    bool low = false;
    bool high = false;
    for (int i = 0; i < 1000; ++i)
    {
        // For whole numbers the upper bound is left out: -1, 0 or 1.
        const int32_t number = random.Range(-1, 2);
        ASSERT_TRUE(number >= -1 && number <= 1);
        low |= number == -1;
        high |= number == 1;
        const float real = random.Range(2.0f, 3.0f);
        ASSERT_TRUE(real >= 2 && real <= 3);
    }
    EXPECT_TRUE(low && high);
    // An empty range gives its lower bound.
    EXPECT_EQ(random.Range(5, 5), 5);
    EXPECT_EQ(Random(3).Range(0, 1 << 30), Random(3).Range(0, 1 << 30));
}
