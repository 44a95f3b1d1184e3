/*
 * Works out the screen point at which an object would be touched, and names the first thing that
 * keeps a touch there from reaching it. The obstacle check asks the UI events what lies at that
 * very point, so both answers always speak of the same spot.
 */
#include "engine/ui/Finger.h"

#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/Widget.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace engine
{

namespace
{

/// Smaller than any finger, or the mouse's patience.
bool IsTiny(const SceneObject& object, const Collider& collider)
{
    constexpr float Pixels = 4;
    const Camera* camera = Camera::OfLayer(object.GetLayer());
    const WorldBox box = collider.Box();
    const Vec3 middle = camera ? camera->WorldToScreen(box.center) : Vec3(0);
    // All half axes must project to less than the limit: lengths of 3, 2 and 0 pixels are tiny,
    // while one of 10 is enough to pass. Without a camera the answer is false.
    return camera &&
           std::all_of(std::begin(box.halves), std::end(box.halves),
                       [&](Vec3 half) {
                           return glm::distance(Vec2(camera->WorldToScreen(box.center + half)), Vec2(middle)) < Pixels;
                       });
}

} // namespace

Vec2 Finger::PointOf(const SceneObject& object)
{
    const Collider* collider = object.Get<Collider>();
    const Label* label = object.Get<Label>();
    const std::optional<Vec3> link = label ? label->FirstLink() : std::nullopt;
    // All three candidates are in the object's own space, hence the single ToWorld below.
    const Vec3 place = link ? *link : collider ? collider->center : Widget::BoundsOf(object, object).center;
    const Camera* camera = Camera::OfLayer(object.GetLayer());
    return camera ? Vec2(camera->WorldToScreen(object.ToWorld(place))) : Vec2(0);
}

std::string Finger::ObstacleTo(const SceneObject& object)
{
    const SceneObject* hit = UIEvents::ObjectAt(PointOf(object));
    const Collider* collider = object.Get<Collider>();
    // The first reason that applies wins, and the order matters: IsTiny needs the collider that
    // the second test has made sure of.
    return !object.IsActiveInHierarchy()         ? "it is hidden"
           : !collider || !collider->IsRunning() ? "it has no enabled collider"
           : !Camera::OfLayer(object.GetLayer()) ? "no camera shows it"
           : IsTiny(object, *collider)           ? "its collider has no size, nor a widget beside it"
           : !hit                                ? "it is out of sight"
           : hit != &object                      ? hit->Path() + " lies in front of it"
                                                 : "";
}

} // namespace engine
