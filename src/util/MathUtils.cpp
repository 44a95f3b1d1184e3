/*
 * Gives eased shares and curve points for movements, sorts integers and draws debug shapes.
 * GizmosDrawPath samples PointOnPath and hands the points to GizmosDrawLine. Nothing is kept here
 * between calls; the drawing colour is state of engine::Graphics, so it is set before the shapes.
 */
#include "util/MathUtils.h"

#include "engine/render/Graphics.h"

#include <algorithm>
#include <cmath>
#include <glm/gtx/spline.hpp>
#include <numbers>

using engine::Color;
using engine::Vec3;

float MathUtils::Ease(float t, float k1, float k2)
{
    // A quarter sine wave that meets the steady part at its speed of 1 covers its time divided by
    // HalfPi. With k1 0.2 and k2 0.8 the ways are about 0.127, 0.6 and 0.127, so t = 0.2 gives
    // 0.127 / 0.855, about 0.149.
    constexpr float HalfPi = std::numbers::pi_v<float> / 2;
    const float speedingUp = k1 / HalfPi; // ways of the three parts
    const float steady = k2 - k1;
    const float slowingDown = (1 - k2) / HalfPi;
    float way = speedingUp + steady;
    if (t < k1)
    {
        way = speedingUp * (std::sin((t / k1 - 1) * HalfPi) + 1);
    }
    else if (t < k2)
    {
        way = speedingUp + t - k1;
    }
    else if (k2 < 1)
    {
        // With k2 = 1 this division by zero is not reached, and way already holds the full
        // distance.
        way += slowingDown * std::sin((t - k2) / (1 - k2) * HalfPi);
    }
    return way / (speedingUp + steady + slowingDown);
}

Vec3 MathUtils::PointOnPath(const std::vector<Vec3>& path, float t)
{
    if (path.size() < 2)
    {
        return path.empty() ? Vec3(0) : path[0];
    }
    const size_t last = path.size() - 1;
    const bool isLoop = path.size() > 2 && path[0] == path[last];
    // Where the path has no more points, it goes straight on.
    const Vec3 before = isLoop ? path[last - 1] : 2.0f * path[0] - path[1];
    const Vec3 after = isLoop ? path[1] : 2.0f * path[last] - path[last - 1];

    const float place = std::clamp(t, 0.0f, 1.0f) * static_cast<float>(last);
    // Held at last - 1 so that t = 1 is the end of the last piece and path[i + 1] exists. Four
    // points and t = 0.5 give place 1.5, the middle of the piece from path[1] to path[2].
    const size_t i = std::min(static_cast<size_t>(place), last - 1);
    return glm::catmullRom(i == 0 ? before : path[i - 1], path[i], path[i + 1], i + 1 == last ? after : path[i + 2],
                           place - static_cast<float>(i));
}

std::vector<int32_t>& MathUtil::BubbleSort(std::vector<int32_t>& numbers)
{
    std::ranges::sort(numbers);
    return numbers;
}

void GameGizmosUtility::GizmosDrawLine(const std::vector<Vec3>& line, const Color& color)
{
    engine::Graphics::DebugColor(color);
    for (size_t i = 1; i < line.size(); ++i)
    {
        engine::Graphics::DebugLine(line[i - 1], line[i]);
    }
}

void GameGizmosUtility::GizmosDrawPoint(Vec3 point, const Color& color, float radius)
{
    engine::Graphics::DebugColor(color);
    engine::Graphics::DebugBall(point, radius);
}

void GameGizmosUtility::GizmosDrawPath(const std::vector<Vec3>& path, const Color& color)
{
    const size_t steps = 20 * path.size();
    std::vector<Vec3> line;
    for (size_t i = 0; i <= steps; ++i)
    {
        // For an empty path this is 0 / 0, but PointOnPath returns before it uses t.
        line.push_back(MathUtils::PointOnPath(path, static_cast<float>(i) / static_cast<float>(steps)));
    }
    GizmosDrawLine(line, color);
}
