#pragma once

#include "engine/base/Math.h"

#include <string>

namespace engine
{

class SceneObject;

/// Where and whether a player could touch an object, for whoever plays in his place.
namespace Finger
{
/// On the first link of the object's text, else the middle of its collider, else of its widgets, in screen pixels;
/// (0, 0) when no camera shows it.
Vec2 PointOf(const SceneObject& object);
/// Why a touch can't reach it now; empty when it can.
std::string ObstacleTo(const SceneObject& object);
} // namespace Finger

} // namespace engine
