/*
 * Checks that a Curve sorts its keys, blends between them and holds its end values outside them.
 */
#include "engine/anim/Curve.h"

#include <gtest/gtest.h>

using engine::Curve;

TEST(Curve, ValuesAtBetweenAndOutsideItsKeys)
{
    const Curve curve({{2, 5, 0, 0}, {1, 1, 0, 0}, {3, 5, 0, 0}}); // in any order
    // Both slopes are zero, so halfway between the values 1 and 5 is exactly 3.
    const std::pair<float, float> cases[] = {{-9, 1}, {1, 1}, {1.5f, 3}, {2, 5}, {2.7f, 5}, {3, 5}, {9, 5}};
    for (const auto& [time, value] : cases)
    {
        EXPECT_EQ(curve.At(time), value) << time;
    }
    EXPECT_EQ(curve.LastTime(), 3);
    EXPECT_FLOAT_EQ(Curve::Linear().At(0.3f), 0.3f);
    EXPECT_EQ(Curve::Constant(7).At(123), 7);
    EXPECT_EQ(Curve().At(1), 0);
    // A steep start overshoots its straight line.
    EXPECT_GT(Curve({{0, 0, 0, 4}, {1, 1, 0, 0}}).At(0.25f), 0.5f);
}
