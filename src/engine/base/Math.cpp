/*
 * Supplies the geometry behind the engine's vectors, turns, boxes and colours on top of glm. The
 * functions keep no state; Bounds::Include changes its own box, and SmoothDamp updates the
 * velocity that its caller holds from frame to frame. Blends pass their factor through Share, and
 * directions go through Normalized, whose zero result LookRotation tests for.
 */
#include "engine/base/Math.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

namespace engine
{

namespace
{

/// 0 up to 360, from radians.
float Angle(double radians)
{
    const double degrees = radians * 180 / M_PI;
    const float angle = static_cast<float>(degrees < 0 ? degrees + 360 : degrees);
    // Rounding to float can reach 360: -1e-9 degrees becomes 359.999999999, which as a float is
    // 360, and has to be told as 0.
    return angle >= 360 ? 0 : angle;
}

float Share(float factor)
{
    return std::clamp(factor, 0.0f, 1.0f);
}

} // namespace

Rect Overlap(const Rect& a, const Rect& b)
{
    const float left = std::max(a.x, b.x);
    const float top = std::max(a.y, b.y);
    // The boxes {0, 0, 10, 10} and {6, 4, 10, 10} share {6, 4, 4, 6}. A negative extent means that
    // they lie apart and becomes 0.
    return {left, top, std::max(std::min(a.x + a.width, b.x + b.width) - left, 0.0f),
            std::max(std::min(a.y + a.height, b.y + b.height) - top, 0.0f)};
}

void Bounds::Include(Vec3 point)
{
    // Both corners are taken before center changes, as Min and Max depend on it. A default box
    // already holds the origin.
    const Vec3 low = glm::min(Min(), point);
    const Vec3 high = glm::max(Max(), point);
    center = (low + high) * 0.5f;
    size = high - low;
}

Quat FromAngles(Vec3 degrees)
{
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Vec3 ToAngles(const Quat& rotation)
{
    const glm::dquat q = glm::normalize(glm::dquat(rotation.w, rotation.x, rotation.y, rotation.z));
    const glm::dmat3 m = glm::mat3_cast(q);
    // Column 2 is where +z goes: (sin y cos x, -sin x, cos y cos x). Its length in the ground
    // plane is never negative, so x stays within 90 degrees of level, and {100, 0, 0} comes back
    // as about {80, 180, 180}.
    const double cosX = std::hypot(m[2][0], m[2][2]);
    const double x = std::atan2(-m[2][1], cosX);
    if (cosX < 1e-5)
    {
        // Looking straight up or down, y and z turn about the same line: all of it goes to y.
        return {Angle(x), Angle(std::atan2(-m[0][2], m[0][0])), 0};
    }
    return {Angle(x), Angle(std::atan2(m[2][0], m[2][2])), Angle(std::atan2(m[0][1], m[1][1]))};
}

Quat LookRotation(Vec3 forward, Vec3 up)
{
    forward = Normalized(forward);
    if (forward == Vec3(0))
    {
        return {1, 0, 0, 0};
    }
    Vec3 right = glm::cross(up, forward);
    if (glm::dot(right, right) < 1e-12f)
    {
        // Here up is parallel to forward or zero, and another one must serve. For a forward
        // straight up or down, these choices keep right at +x.
        right = glm::cross(std::abs(forward.y) > 0.9f ? Vec3(0, 0, forward.y > 0 ? -1 : 1) : Vec3(0, 1, 0), forward);
    }
    right = Normalized(right);
    return glm::normalize(glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward)));
}

Quat AngleAxis(float degrees, Vec3 axis)
{
    return glm::angleAxis(glm::radians(degrees), Normalized(axis));
}

Quat Slerp(const Quat& from, const Quat& to, float factor)
{
    return glm::slerp(from, to, Share(factor));
}

Vec3 Lerp(Vec3 from, Vec3 to, float factor)
{
    factor = Share(factor);
    // Returns the exact end, which the sum can miss: from 1e8 to 1, the float difference rounds to
    // -1e8 and the sum would be 0.
    return factor == 1 ? to : from + (to - from) * factor;
}

float Lerp(float from, float to, float factor)
{
    factor = Share(factor);
    return factor == 1 ? to : from + (to - from) * factor;
}

Color Lerp(const Color& from, const Color& to, float factor)
{
    return {Lerp(from.r, to.r, factor), Lerp(from.g, to.g, factor), Lerp(from.b, to.b, factor),
            Lerp(from.a, to.a, factor)};
}

Vec3 Normalized(Vec3 vector)
{
    const float length = glm::length(vector);
    return length > 1e-10f ? vector / length : Vec3(0);
}

bool NearlyEqual(Vec3 a, Vec3 b)
{
    const Vec3 way = a - b;
    return glm::dot(way, way) < 1e-10f;
}

Vec3 TransformPoint(const Mat4& matrix, Vec3 point)
{
    return Vec3(matrix * Vec4(point, 1));
}

Vec3 TransformDirection(const Mat4& matrix, Vec3 direction)
{
    // The 0 leaves the matrix's translation out; its scale still applies, so the length may
    // change.
    return Vec3(matrix * Vec4(direction, 0));
}

Mat4 ComposeMatrix(Vec3 position, const Quat& rotation, Vec3 scale)
{
    const glm::mat3 turn = glm::mat3_cast(rotation);
    // Scales first, then turns, then moves, without multiplying three full matrices.
    return {Vec4(turn[0] * scale.x, 0), Vec4(turn[1] * scale.y, 0), Vec4(turn[2] * scale.z, 0), Vec4(position, 1)};
}

Vec3 SmoothDamp(Vec3 current, Vec3 target, Vec3& velocity, float smoothTime, float frameTime)
{
    if (frameTime <= 0)
    {
        return current;
    }
    const float omega = 2 / std::max(smoothTime, 1e-4f);
    const Vec3 away = current - target;
    // The exact solution of a critically damped spring, steady for long frames too. From 0 to 10
    // at rest, with smooth time 1 and frame time 0.5, omega is 2, push -10 and decay 0.368: the
    // point reaches 2.64 with velocity 7.36.
    const Vec3 push = (velocity + away * omega) * frameTime;
    const float decay = std::exp(-omega * frameTime);
    const Vec3 next = target + (away + push) * decay;
    velocity = (velocity - push * omega) * decay;
    // Not past the target.
    if (glm::dot(target - current, next - target) > 0)
    {
        // Cleared too, or the next call would carry the point on beyond the target.
        velocity = Vec3(0);
        return target;
    }
    return next;
}

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float frameTime)
{
    Vec3 speed(velocity, 0, 0);
    const Vec3 next = SmoothDamp(Vec3(current, 0, 0), Vec3(target, 0, 0), speed, smoothTime, frameTime);
    velocity = speed.x;
    return next.x;
}

} // namespace engine
