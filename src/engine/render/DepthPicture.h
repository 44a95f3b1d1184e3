#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine
{

/// A small picture of triangles that hide each other. Each pixel has four samples, so that edges are smooth; a sample
/// knows its colour by number and its level of light.
class DepthPicture
{
public:
    static constexpr int32_t Samples = 2; // along a pixel's side
    static constexpr int32_t Levels = 128;
    static constexpr int32_t MostColors = 255;

    struct Corner
    {
        Vec2 position{0}; // in samples
        float depth = 0;
        float level = 0;
    };

    /// Empty, of so many pixels.
    void Begin(int32_t width, int32_t height);
    /// Nothing unless its corners go round like the hands of a clock: others look away.
    void Triangle(const Corner& a, const Corner& b, const Corner& c, int32_t color);
    /// Lines along each edge behind which it is deeper by such a step.
    void Ink(float step, int32_t width);

    /// Four bytes from red to alpha, for each level of each colour; then the same again for its lines.
    using Palette = std::span<const uint32_t>;
    /// Row by row from the top; alpha tells how much of a pixel is covered.
    const std::vector<uint32_t>& Resolve(Palette palette);

private:
    int32_t m_width = 0; // in samples
    int32_t m_height = 0;
    std::vector<float> m_depth;
    std::vector<uint16_t> m_shade; // 0: nothing is there
    std::vector<uint32_t> m_pixels;
};

} // namespace engine
