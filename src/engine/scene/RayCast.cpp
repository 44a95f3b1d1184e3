/*
 * Finds the colliders that a ray meets by testing it against the box of each one. RayCast::First
 * and RayCast::All both go through ForEachHit, which normalizes the direction, filters the
 * colliders and asks Enter for the distance at which the ray comes in. First keeps the nearest hit
 * as it goes, while All gathers and sorts them; both rank with IsNearer, so the first element of
 * All is what First returns.
 */
#include "engine/scene/RayCast.h"

#include "engine/scene/Collider.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

namespace engine
{

namespace
{

/// Where a ray of direction length 1 enters the box; none when it misses or starts inside.
std::optional<float> Enter(const Ray& ray, WorldBox box)
{
    const Vec3 toCenter = box.center - ray.origin;
    const Vec3 aside = toCenter - ray.direction * glm::dot(toCenter, ray.direction);
    const Vec3 reach = glm::abs(box.halves[0]) + glm::abs(box.halves[1]) + glm::abs(box.halves[2]);
    // A cheap test before the matrix work: the ray's line must pass through the ball around the
    // box. Halves of length 1 along x, y and z give a squared radius of 3, so a line passing 2
    // away (squared 4) is out. The 1.01 leaves room for rounding.
    if (glm::dot(aside, aside) > glm::dot(reach, reach) * 1.01f)
    {
        return std::nullopt;
    }
    // In the box's own space it reaches from -1 to 1, a flat axis from 0 to 0.
    Vec3 ends(1);
    for (int axis = 0; axis < 3; ++axis)
    {
        if (box.halves[axis] == Vec3(0))
        {
            // A flat box would give a matrix without an inverse, so the zero axis becomes the
            // normal of the other two.
            box.halves[axis] = Normalized(glm::cross(box.halves[(axis + 1) % 3], box.halves[(axis + 2) % 3]));
            ends[axis] = 0;
        }
    }
    const glm::mat3 toWorld(box.halves[0], box.halves[1], box.halves[2]);
    if (glm::determinant(toWorld) == 0)
    {
        return std::nullopt; // a line or a point
    }
    const glm::mat3 toBox = glm::inverse(toWorld);
    const Vec3 origin = toBox * -toCenter;
    // Not normalized again, so a and b below stay distances along the world ray.
    const Vec3 direction = toBox * ray.direction;
    float enter = -std::numeric_limits<float>::infinity();
    float leave = std::numeric_limits<float>::infinity();
    for (int axis = 0; axis < 3; ++axis)
    {
        if (direction[axis] == 0)
        {
            // Parallel to these two faces, the ray is either between them all the way or never;
            // dividing by 0 is avoided.
            if (std::abs(origin[axis]) > ends[axis])
            {
                return std::nullopt;
            }
            continue;
        }
        const float a = (-ends[axis] - origin[axis]) / direction[axis];
        const float b = (ends[axis] - origin[axis]) / direction[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    // With the centre 5 ahead and halves of 1, enter is 4 and leave is 6, a hit at 4. From inside,
    // or with the box behind, enter is negative.
    return enter >= 0 && enter <= leave ? std::optional(enter) : std::nullopt;
}

bool IsNearer(const RayHit& a, const RayHit& b)
{
    // Equal distances need a second key, as std::sort does not keep the order of equal elements.
    return a.distance != b.distance ? a.distance < b.distance : a.collider->InstanceId() < b.collider->InstanceId();
}

template <class Visit>
void ForEachHit(const Ray& given, float length, int32_t layer, Visit visit)
{
    const Ray ray{given.origin, Normalized(given.direction)};
    for (Collider* collider : Collider::Running())
    {
        if (!collider->IsRunning() || (layer != RayCast::AllLayers && collider->Owner()->GetLayer() != layer))
        {
            continue;
        }
        const std::optional<float> distance = Enter(ray, collider->Box());
        if (distance && *distance <= length)
        {
            visit(RayHit{collider, ray.origin + ray.direction * *distance, *distance});
        }
    }
}

} // namespace

std::optional<RayHit> RayCast::First(const Ray& ray, float length, int32_t layer)
{
    std::optional<RayHit> first;
    ForEachHit(ray, length, layer,
               [&](const RayHit& hit)
               {
                   if (!first || IsNearer(hit, *first))
                   {
                       first = hit;
                   }
               });
    return first;
}

std::vector<RayHit> RayCast::All(const Ray& ray, float length, int32_t layer)
{
    std::vector<RayHit> hits;
    ForEachHit(ray, length, layer, [&](const RayHit& hit) { hits.push_back(hit); });
    std::sort(hits.begin(), hits.end(), IsNearer);
    return hits;
}

} // namespace engine
