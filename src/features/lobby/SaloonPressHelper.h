#pragma once

#include "engine/base/Math.h"

#include <optional>

namespace engine
{
class Camera;
}

namespace SaloonPressHelper
{
/// Where the finger or the mouse has touched the ground in this frame; the ground lies in the layer "Background".
std::optional<engine::Vec3> GetPos(const engine::Camera& camera);
} // namespace SaloonPressHelper
