#pragma once

#include "engine/base/Math.h"

#include <limits>
#include <optional>
#include <vector>

namespace engine
{

class Collider;

struct RayHit
{
    Collider* collider = nullptr;
    Vec3 point{0};
    float distance = 0;
};

/// What a ray meets: enabled colliders on active objects. One that it starts inside of is not hit.
namespace RayCast
{
constexpr int32_t AllLayers = 32; // no layer, nor what Layer::ByName gives for an unknown one
constexpr float Unlimited = std::numeric_limits<float>::infinity();

std::optional<RayHit> First(const Ray& ray, float length = Unlimited, int32_t layer = AllLayers);
/// By distance; equal ones in order of creation.
std::vector<RayHit> All(const Ray& ray, float length = Unlimited, int32_t layer = AllLayers);
} // namespace RayCast

} // namespace engine
