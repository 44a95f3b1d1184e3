#pragma once

#include <glm/ext/quaternion_float.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace engine
{

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

/// Four floats, stored as given and clamped to 0..1 when drawn.
struct Color
{
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    bool operator==(const Color&) const = default;
    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }
};

struct Rect
{
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    bool operator==(const Rect&) const = default;
    bool Contains(Vec2 point) const
    {
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
};

/// What two rectangles share; without width or height when they do not meet.
Rect Overlap(const Rect& a, const Rect& b);

/// An axis-aligned box by centre and size.
struct Bounds
{
    Vec3 center{0};
    Vec3 size{0};

    Vec3 Min() const { return center - size * 0.5f; }
    Vec3 Max() const { return center + size * 0.5f; }
    void Include(Vec3 point);
};

struct Ray
{
    Vec3 origin{0};
    Vec3 direction{0, 0, 1}; // of length 1
};

// Axes: x right, y up, z forward; a turn of 90 about y makes +z face +x. Angles are degrees.

/// Angles turn about z, then x, then y.
Quat FromAngles(Vec3 degrees);
/// Each angle in 0 up to 360.
Vec3 ToAngles(const Quat& rotation);
Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});
Quat AngleAxis(float degrees, Vec3 axis);
/// Blends with the factor held in 0..1.
Quat Slerp(const Quat& from, const Quat& to, float factor);
Vec3 Lerp(Vec3 from, Vec3 to, float factor);
float Lerp(float from, float to, float factor);
Color Lerp(const Color& from, const Color& to, float factor);
/// Normalising zero gives zero.
Vec3 Normalized(Vec3 vector);
/// Squared distance below 1e-10.
bool NearlyEqual(Vec3 a, Vec3 b);
Vec3 TransformPoint(const Mat4& matrix, Vec3 point);
Vec3 TransformDirection(const Mat4& matrix, Vec3 direction);
Mat4 ComposeMatrix(Vec3 position, const Quat& rotation, Vec3 scale);

/// Critically damped approach; the caller keeps the velocity. Frame time 0 leaves the point as it is.
Vec3 SmoothDamp(Vec3 current, Vec3 target, Vec3& velocity, float smoothTime, float frameTime);
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float frameTime);

} // namespace engine
