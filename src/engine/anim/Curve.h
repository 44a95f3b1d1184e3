#pragma once

#include <vector>

namespace engine
{

/// Cubic between its keys; outside them exactly the first or last value.
class Curve
{
public:
    struct Key
    {
        float time = 0;
        float value = 0;
        float inTangent = 0;
        float outTangent = 0;
        bool operator==(const Key&) const = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);
    /// 0 to 1 in a straight line.
    static Curve Linear();
    static Curve Constant(float value);

    float At(float time) const;
    const std::vector<Key>& Keys() const { return m_keys; }
    float LastTime() const { return m_keys.empty() ? 0 : m_keys.back().time; }
    bool operator==(const Curve&) const = default;

private:
    std::vector<Key> m_keys;
};

} // namespace engine
