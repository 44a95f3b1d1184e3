/*
 * Evaluates cubic Hermite pieces between keys that the constructor sorts by time once, an order on
 * which the binary search in At relies.
 */
#include "engine/anim/Curve.h"

#include <algorithm>
#include <cmath>

namespace engine
{

namespace
{

bool Earlier(const Curve::Key& a, const Curve::Key& b)
{
    return a.time < b.time;
}

} // namespace

Curve::Curve(std::vector<Key> keys) : m_keys(std::move(keys))
{
    // Stable, so of keys with equal times the last one given stays last, and At returns its value
    // at that time.
    std::stable_sort(m_keys.begin(), m_keys.end(), Earlier);
}

Curve Curve::Linear()
{
    return Curve({{0, 0, 1, 1}, {1, 1, 1, 1}});
}

Curve Curve::Constant(float value)
{
    return Curve({{0, value, 0, 0}});
}

float Curve::At(float time) const
{
    if (m_keys.empty())
    {
        return 0;
    }
    const auto next = std::upper_bound(m_keys.begin(), m_keys.end(), Key{time}, Earlier);
    if (next == m_keys.begin())
    {
        return next->value;
    }
    const Key& a = *std::prev(next);
    if (next == m_keys.end() || a.time == time)
    {
        return a.value;
    }
    const Key& b = *next;
    // Above zero, because upper_bound has stepped past all keys of equal time.
    const float length = b.time - a.time;
    if (!std::isfinite(a.outTangent) || !std::isfinite(b.inTangent))
    {
        return a.value; // a step
    }
    // For Linear at 0.25 the terms below are 0.15625, 0.140625 and -0.046875, together 0.25.
    const float t = (time - a.time) / length;
    const float t2 = t * t;
    const float t3 = t2 * t;
    // Written from the first value on, so that equal keys with flat tangents give exactly that value.
    return a.value + (b.value - a.value) * (3 * t2 - 2 * t3) + a.outTangent * length * (t3 - 2 * t2 + t) +
           b.inTangent * length * (t3 - t2);
}

} // namespace engine
