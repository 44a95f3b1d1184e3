#pragma once

#include "engine/base/Math.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace engine
{

/// Some rows of a small picture of triangles that hide each other. Each pixel has four samples, so that edges are
/// smooth; a sample knows its colour by number and its level of light.
class DepthPicture
{
public:
    static constexpr int32_t Samples = 2; // along a pixel's side
    static constexpr int32_t Levels = 128;

    struct Corner
    {
        Vec2 position{0}; // in samples from the whole picture's upper left corner
        float depth = 0;
        float level = 0;
    };

    struct Rows
    {
        int32_t first = 0;
        int32_t end = 0;
    };

    /// Empty, for these rows of a picture of so many pixels.
    void Begin(int32_t width, int32_t height, Rows rows);
    /// Nothing unless its corners go round like the hands of a clock: others look away.
    void Triangle(const Corner& a, const Corner& b, const Corner& c, int32_t color);
    /// Lines along each edge behind which it is deeper by such a step.
    void Ink(float step, int32_t width);

    /// Four bytes from red to alpha, for each level of each colour; then the same again for its lines.
    using Palette = std::span<const uint32_t>;
    /// Row by row into the whole picture's pixels; alpha tells how much of a pixel is covered.
    void Resolve(Palette palette, uint32_t* pixels) const;

private:
    /// Of a row of samples.
    ptrdiff_t Offset(int32_t row) const { return static_cast<ptrdiff_t>(row - m_samples.first) * m_width; }

    Rows m_rows;
    Rows m_samples;      // one more row of pixels on either side, since lines depend on it
    int32_t m_width = 0; // in samples
    std::vector<float> m_depth;
    std::vector<uint16_t> m_shade; // 0: nothing is there
};

} // namespace engine
