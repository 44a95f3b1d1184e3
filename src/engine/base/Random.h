#pragma once

#include <cstdint>
#include <random>

namespace engine
{

/// A source of chance. Without a seed it starts from entropy.
class Random
{
public:
    Random();
    explicit Random(uint32_t seed) : m_generator(seed) {}

    /// The generator that the whole game shares; tests seed it.
    static Random& Instance();

    void Seed(uint32_t seed) { m_generator.seed(seed); }
    /// Between two bounds, both reachable.
    float Range(float from, float to);
    /// From a up to but without b; a when they are equal.
    int32_t Range(int32_t from, int32_t to);

private:
    std::mt19937 m_generator;
};

} // namespace engine
