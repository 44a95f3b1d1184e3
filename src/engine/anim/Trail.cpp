/*
 * Records where the component's owner has been, one point per late frame while enabled, and drops
 * points from the front once their strength has faded to zero.
 */
#include "engine/anim/Trail.h"

#include "engine/time/Clock.h"

#include <algorithm>

namespace engine
{

namespace
{
std::vector<Trail*> g_trails;
}

COMPONENT_TYPE(Trail)
{
    type.Field("seconds", &Trail::seconds).Field("width", &Trail::width).Field("color", &Trail::color);
}

const std::vector<Trail*>& Trail::Running()
{
    return g_trails;
}

float Trail::Strength(const Point& point) const
{
    // With seconds at 0.3, a point 0.15 old gives 0.5. The floor of 0.01 keeps the divisor above
    // zero.
    return std::clamp(1 - (Clock::GameTime() - point.time) / std::max(seconds, 0.01f), 0.0f, 1.0f);
}

void Trail::OnEnabled()
{
    g_trails.push_back(this);
}

void Trail::OnDisabled()
{
    std::erase(g_trails, this);
    m_points.clear();
}

void Trail::OnLateFrame()
{
    while (!m_points.empty() && Strength(m_points.front()) <= 0)
    {
        m_points.pop_front();
    }
    m_points.push_back({Owner()->Position(), Clock::GameTime()});
}

} // namespace engine
