/*
 * Casts a ray from the camera through the first touch and gives the point where it meets the
 * ground, if that lies within 1000 units.
 */
#include "lobby/SaloonPressHelper.h"

#include "engine/input/Input.h"
#include "engine/scene/Camera.h"
#include "engine/scene/RayCast.h"

std::optional<engine::Vec3> SaloonPressHelper::GetPos(const engine::Camera& camera)
{
    constexpr float RayLength = 1000;

    const std::vector<engine::Touch>& touches = engine::Input::Touches(); // the mouse is one too
    // Only the frame in which the touch begins counts, so holding or dragging gives no further
    // points.
    if (touches.empty() || touches.front().phase != engine::TouchPhase::Began)
    {
        return std::nullopt;
    }
    const engine::Ray ray = camera.ScreenRay(touches.front().position);
    const auto hit = engine::RayCast::First(ray, RayLength, engine::Layer::Background);
    return hit ? std::optional(hit->point) : std::nullopt;
}
