/*
 * Checks an easing curve, a smooth path through given points and a cubic Bézier curve by their
 * values at known positions.
 */
#include "util/MathUtils.h"

#include "ui/GameUtil.h"

#include <gtest/gtest.h>

using engine::Vec3;

TEST(MathUtils, EaseIsSteadyInTheMiddle)
{
    const auto slope = [](float t)
    { return (MathUtils::Ease(t + 0.01f, 0.3f, 0.7f) - MathUtils::Ease(t, 0.3f, 0.7f)); };
    EXPECT_NEAR(MathUtils::Ease(0, 0.3f, 0.7f), 0, 1e-6);
    EXPECT_NEAR(MathUtils::Ease(1, 0.3f, 0.7f), 1, 1e-6);
    // Both samples and their ends at 0.31 and 0.66 lie between 0.3 and 0.7, where the speed is
    // constant.
    EXPECT_NEAR(slope(0.3f), slope(0.65f), 1e-5);
    EXPECT_LT(slope(0.05f), slope(0.3f));
    EXPECT_LT(slope(0.95f), slope(0.3f));
    EXPECT_NEAR(MathUtils::Ease(0.5f, 0, 1), 0.5f, 1e-6);
}

TEST(MathUtils, PathsLeadThroughTheirPoints)
{
    const std::vector<Vec3> path{{0, 0, 0}, {1, 5, 0}, {4, 0, 0}, {9, 2, 0}, {10, 0, 1}};
    for (size_t i = 0; i < path.size(); ++i)
    {
        // Five points make four spans of equal share whatever their length, so point i is reached
        // at i / 4.
        EXPECT_LT(glm::distance(MathUtils::PointOnPath(path, static_cast<float>(i) / 4), path[i]), 1e-5) << i;
    }
    const std::vector<Vec3> line{{0, 0, 0}, {2, 0, 0}};
    EXPECT_LT(glm::distance(MathUtils::PointOnPath(line, 0.25f), {0.5f, 0, 0}), 1e-5);
    const std::vector<Vec3> loop{{0, 0, 0}, {1, 1, 0}, {2, 0, 0}, {1, -1, 0}, {0, 0, 0}};
    const Vec3 in = MathUtils::PointOnPath(loop, 1) - MathUtils::PointOnPath(loop, 0.999f);
    const Vec3 out = MathUtils::PointOnPath(loop, 0.001f) - MathUtils::PointOnPath(loop, 0);
    EXPECT_LT(glm::distance(in, out), 1e-4) << "no corner where it closes";

    const Vec3 ends[] = {{1, 2, 3}, {7, 8, 9}};
    EXPECT_EQ(GameUtil::CalculateBezierPoint(0, ends[0], {}, {}, ends[1]), ends[0]);
    EXPECT_EQ(GameUtil::CalculateBezierPoint(1, ends[0], {}, {}, ends[1]), ends[1]);
    // One inner control point has the weight 3 * 0.5 * 0.5 * 0.5 = 0.375 at the middle, and 0.375
    // * 8 = 3.
    EXPECT_EQ(GameUtil::CalculateBezierPoint(0.5f, {}, Vec3(8), {}, {}), Vec3(3));
}
