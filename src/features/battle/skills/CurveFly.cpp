/*
 * Moves a projectile along a smooth curve from its place to the target's end point in 0.7 seconds.
 * The nodes are fixed once, when the flight is built; each update then only moves the object and,
 * once the time is up, calls CheckEnd.
 */
#include "battle/skills/CurveFly.h"

#include "battle/units/BezierEditor.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

using engine::Vec3;

CRSpline::CRSpline(const std::vector<Vec3>& nodes)
{
    const size_t count = nodes.size();
    // A closed loop borrows its outer neighbours from the other end. An open line gets its first
    // and last step mirrored outwards, so nodes at 0 and 2 gain points at -2 and 4.
    const bool isClosed = count > 2 && nodes.front() == nodes.back();
    m_pts.push_back(isClosed ? nodes[count - 2] : nodes[0] + (nodes[0] - nodes[1]));
    m_pts.insert(m_pts.end(), nodes.begin(), nodes.end());
    m_pts.push_back(isClosed ? nodes[1] : nodes[count - 1] + (nodes[count - 1] - nodes[count - 2]));
}

Vec3 CRSpline::Interp(float t) const
{
    const auto sections = static_cast<float>(m_pts.size() - 3);
    // At t = 1 floor gives one section too many and point[3] would lie past the end. Clamped, the
    // last section runs to u = 1, which is exactly the last node.
    const float section = std::clamp(std::floor(t * sections), 0.0f, sections - 1);
    const float u = t * sections - section;
    const Vec3* const point = &m_pts[static_cast<size_t>(section)];
    const Vec3 a = point[0];
    const Vec3 b = point[1];
    const Vec3 c = point[2];
    const Vec3 e = point[3];
    return 0.5f * ((-a + 3.0f * b - 3.0f * c + e) * (u * u * u) + (2.0f * a - 5.0f * b + 4.0f * c - e) * (u * u) +
                   (c - a) * u + 2.0f * b);
}

CurveFly::CurveFly(const Shot& shot)
    : BaseFlyController(shot),
      m_Path(GetNodes(shot, shot.object.Position(),
                      FlyEffectHelper::GetEndPostion(&shot.target, *m_row, shot.object.Position())))
{
    TakeBullet(shot.target, FindTargets(shot.target));
}

std::vector<Vec3> CurveFly::GetNodes(const Shot& shot, Vec3 start, Vec3 end)
{
    constexpr Vec3 OffsetPoint{0.52f, 0.91f, 0.91f};
    constexpr Vec3 FixPosition[] = {{1, 1, 0}, {1, -1, 0}, {1, 0, 1}, {1, 0, -1}};
    constexpr float BezierFactor = 10;
    const Vec3 side = FixPosition[shot.index % std::size(FixPosition)];

    std::vector<Vec3> nodes{start};
    const auto* const editor = shot.object.Get<BezierEditor>();
    if (!editor || editor->bezierList.empty())
    {
        nodes.push_back(start + side * OffsetPoint);
    }
    else
    {
        const float distance = glm::distance(start, end);
        const auto isMeant = [distance](const BezierInfo& curve)
        { return curve.minDistance <= distance && distance < curve.maxDistance; };
        const auto found = std::ranges::find_if(editor->bezierList, isMeant);
        const auto& points = (found == editor->bezierList.end() ? editor->bezierList.front() : *found).pointInfo;
        // The list's own first and last points are left out, since start and end stand for them.
        for (size_t i = 1; i + 1 < points.size(); ++i)
        {
            // Positions are tenths of the way on each axis: 5 is half of it, mirrored or flattened
            // where side is -1 or 0.
            nodes.push_back(start + side * (end - start) * (points[i].position / BezierFactor));
        }
    }
    nodes.push_back(end);
    return nodes;
}

void CurveFly::OnUpdate()
{
    constexpr float Time = 0.7f;
    // Squared, so that it speeds up: at half the time t is only 0.25.
    Object().SetPosition(m_Path.Interp(std::min(m_Percentage * m_Percentage, 1.0f)));
    if (m_Percentage >= 1)
    {
        CheckEnd();
        return;
    }
    m_RunningTime += engine::Clock::FrameTime();
    m_Percentage = m_RunningTime / Time;
}
