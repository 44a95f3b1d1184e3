#include "engine/base/Random.h"

#include <cmath>
#include <limits>

namespace engine
{

Random::Random() : m_generator(std::random_device{}()) {}

Random& Random::Instance()
{
    static Random random;
    return random;
}

float Random::Range(float from, float to)
{
    if (!(from != to))
    {
        return from;
    }
    // The standard real distribution never gives its upper bound; 24 bits are all that a float between 0 and 1 holds.
    constexpr uint32_t Steps = (1u << 24) - 1;
    const float share = static_cast<float>(m_generator() >> 8) / static_cast<float>(Steps);
    return share == 1 ? to : from + (to - from) * share;
}

int32_t Random::Range(int32_t from, int32_t to)
{
    if (from == to)
    {
        return from;
    }
    // Bounds the wrong way round count from the greater one downwards, the second still left out.
    return from < to ? std::uniform_int_distribution<int32_t>(from, to - 1)(m_generator)
                     : std::uniform_int_distribution<int32_t>(to + 1, from)(m_generator);
}

} // namespace engine
