#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <vector>

/// What glm lacks for movements; its quaternions have log, exp, squad and intermediate.
namespace MathUtils
{
/// A share of the way for a share of the time: faster and faster until k1, steady until k2, then slower.
float Ease(float t, float k1, float k2);

/// A point of the smooth curve through a path of two points or more; t from 0 to 1. One whose ends meet is a loop.
engine::Vec3 PointOnPath(const std::vector<engine::Vec3>& path, float t);
} // namespace MathUtils

namespace MathUtil
{
/// Puts the numbers in ascending order and gives the same list back.
std::vector<int32_t>& BubbleSort(std::vector<int32_t>& numbers);
} // namespace MathUtil

/// Draws for those who build the game, until the end of the frame.
namespace GameGizmosUtility
{
void GizmosDrawLine(const std::vector<engine::Vec3>& line, const engine::Color& color);
void GizmosDrawPoint(engine::Vec3 point, const engine::Color& color, float radius);
/// The smooth curve through the points.
void GizmosDrawPath(const std::vector<engine::Vec3>& path, const engine::Color& color);
} // namespace GameGizmosUtility
