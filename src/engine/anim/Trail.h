#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <deque>
#include <vector>

namespace engine
{

/// A ribbon behind an object that moves: a blade, a bolt, a shooting star.
class Trail : public Component
{
    COMPONENT(Trail, Component)

public:
    float seconds = 0.3f; // until a place is forgotten
    float width = 0.2f;
    Color color = Color::White();

    struct Point
    {
        Vec3 position{0};
        float time = 0;
    };
    /// The oldest first.
    const std::deque<Point>& Points() const { return m_points; }
    /// 1 at the object, 0 at the end.
    float Strength(const Point& point) const;

    /// Those on active objects, in no order.
    static const std::vector<Trail*>& Running();

    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateFrame() override;

private:
    std::deque<Point> m_points;
};

} // namespace engine
