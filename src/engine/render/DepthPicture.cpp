/*
 * Draws shaded triangles into memory with a depth test, with several samples to a pixel, and turns
 * them into pixels with ink lines. Begin chooses a band of rows and empties it, Triangle writes
 * depth and shade of the nearest surface, Ink marks samples that lie well before a neighbour, and
 * Resolve looks up the colors and averages them. They work in this order on m_depth and m_shade,
 * where shade 0 means that nothing was drawn.
 */
#include "engine/render/DepthPicture.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace engine
{

namespace
{

constexpr float Farthest = 1e30f;
constexpr uint16_t InkMark = 0x8000;

/// Where a side of a triangle crosses the rows of samples.
struct Side
{
    Vec2 from{0}; // always the upper end, so that neighbours agree to the last bit
    float slope = 0;

    Side(Vec2 a, Vec2 b) : from(a.y < b.y ? a : b), slope((b.x - a.x) / (b.y - a.y)) {}
    float At(float y) const { return from.x + (y - from.y) * slope; }
};

/// The first sample whose middle lies behind a place; places before the picture give 0 or less.
int32_t FirstBehind(float place)
{
    // Sample i has its middle at i + 0.5: place 2.3 gives 2, place 2.6 gives 3. A middle exactly
    // on a side, 2.5, gives 3 too. Begins and ends are both found this way, so a sample on a
    // shared side goes to one triangle only.
    return static_cast<int32_t>(place + 0.5f);
}

/// What changes evenly over a triangle.
struct Slope
{
    float right = 0;
    float down = 0;
};

} // namespace

void DepthPicture::Begin(int32_t width, int32_t height, Rows rows)
{
    m_rows = rows;
    // Keeps one more row of pixels on each side where the picture has one, so that Ink can look
    // across the band's edge: rows 10 to 20 become 9 to 21.
    m_samples = {std::max(rows.first - 1, 0) * Samples, std::min(rows.end + 1, height) * Samples};
    m_width = width * Samples;
    const auto count = static_cast<size_t>(Offset(m_samples.end));
    m_depth.assign(count, Farthest);
    m_shade.assign(count, 0);
}

void DepthPicture::Triangle(const Corner& a, const Corner& b, const Corner& c, int32_t color)
{
    const auto [highest, lowest] = std::minmax({a.position.y, b.position.y, c.position.y});
    const int32_t firstRow = std::max(FirstBehind(highest), m_samples.first);
    const int32_t endRow = std::min(FirstBehind(lowest), m_samples.end);
    if (firstRow >= endRow) // in other rows, or between two as many of the smallest are
    {
        return;
    }
    const Vec2 ab = b.position - a.position;
    const Vec2 ac = c.position - a.position;
    const float area = ab.x * ac.y - ab.y * ac.x;
    // This is twice the area, with a sign: (0,0), (4,0), (0,4) give 16, the same walk backwards
    // -16. Triangles turned away or without area end here, so the division below never meets zero.
    if (area < 1e-4f)
    {
        return;
    }
    Vec2 top = a.position;
    Vec2 middle = b.position;
    Vec2 low = c.position;
    const auto order = [](Vec2& upper, Vec2& lower)
    {
        if (lower.y < upper.y)
        {
            std::swap(upper, lower);
        }
    };
    order(top, middle);
    order(middle, low);
    order(top, middle);
    const float share = 1 / area;
    const auto slopeOf = [&](float toB, float toC) {
        // With ab (4,0), ac (0,4) and a value 8 greater at b than at a and c, right is 8 * 4 / 16
        // = 2 for each sample.
        return Slope{(toB * ac.y - toC * ab.y) * share, (toC * ab.x - toB * ac.x) * share};
    };
    const Slope depth = slopeOf(b.depth - a.depth, c.depth - a.depth);
    const Slope level = slopeOf(b.level - a.level, c.level - a.level);
    const Side whole(top, low);
    const Side upper(top, middle);
    const Side lower(middle, low);
    const bool bendsRight = middle.x > whole.At(middle.y);
    // The added one leaves shade 0 free for empty samples. The highest shade must stay below
    // InkMark, which is a bit of the same number.
    const auto colorBits = static_cast<uint16_t>((color + 1) * Levels);
    for (int32_t row = firstRow; row < endRow; ++row)
    {
        const float y = static_cast<float>(row) + 0.5f;
        const float bent = y <= middle.y ? upper.At(y) : lower.At(y); // a level side has no place for a row
        const float straight = whole.At(y);
        const int32_t begin = std::max(FirstBehind(bendsRight ? straight : bent), 0);
        const int32_t end = std::min(FirstBehind(bendsRight ? bent : straight), m_width);
        const float x = static_cast<float>(begin) + 0.5f - a.position.x;
        float depthHere = a.depth + depth.right * x + depth.down * (y - a.position.y);
        float levelHere = a.level + level.right * x + level.down * (y - a.position.y);
        float* const depths = m_depth.data() + Offset(row);
        uint16_t* const shades = m_shade.data() + Offset(row);
        for (int32_t column = begin; column < end; ++column)
        {
            // At equal depth the triangle drawn first stays.
            if (depthHere < depths[column])
            {
                depths[column] = depthHere;
                const auto shade = static_cast<int32_t>(levelHere);
                // The clamp keeps a level beyond the range from running into the next color's
                // shades.
                shades[column] = static_cast<uint16_t>(colorBits + std::clamp(shade, 0, Levels - 1));
            }
            depthHere += depth.right;
            levelHere += level.right;
        }
    }
}

void DepthPicture::Ink(float step, int32_t width)
{
    const auto down = static_cast<ptrdiff_t>(m_width) * width;
    for (int32_t row = m_samples.first + width; row < m_samples.end - width; ++row)
    {
        // Simple enough for the compiler to take many samples at once.
        const float* const depths = m_depth.data() + Offset(row);
        const float* const above = depths - down;
        const float* const below = depths + down;
        uint16_t* const shades = m_shade.data() + Offset(row);
        for (int32_t column = width; column < m_width - width; ++column)
        {
            const float beside = std::max(depths[column - width], depths[column + width]);
            // Only the nearer side is marked: with step 1, depth 5 beside 9 gets ink as 9 > 6,
            // while the 9 does not. Empty samples stay 0, as nothing is further than Farthest.
            const float furthest = std::max(beside, std::max(above[column], below[column]));
            shades[column] |= static_cast<uint16_t>(furthest > depths[column] + step ? InkMark : 0);
        }
    }
}

void DepthPicture::Resolve(Palette palette, uint32_t* pixels) const
{
    const int32_t width = m_width / Samples;
    const size_t inkBegin = palette.size() / 2;
    // Subtracting Levels undoes the one added in Triangle. Marked samples take the same place in
    // the palette's second half.
    const auto colorOf = [&](uint16_t shade)
    { return palette[(shade & ~InkMark) - static_cast<size_t>(Levels) + (shade & InkMark ? inkBegin : 0)]; };
    pixels += static_cast<ptrdiff_t>(m_rows.first) * width;
    for (int32_t y = m_rows.first; y < m_rows.end; ++y, pixels += width)
    {
        const uint16_t* const upper = m_shade.data() + Offset(y * Samples);
        const uint16_t* const lower = upper + m_width;
        for (int32_t x = 0; x < width; ++x)
        {
            const std::array<uint16_t, 4> shades{upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]};
            if (shades[0] == shades[1] && shades[0] == shades[2] && shades[0] == shades[3])
            {
                pixels[x] = shades[0] ? colorOf(shades[0]) : 0;
                continue;
            }
            // Red and blue are summed up in one number, green and alpha in another.
            uint32_t redBlue = 0;
            uint32_t greenAlpha = 0;
            uint32_t count = 0;
            for (const uint16_t shade : shades)
            {
                const uint32_t color = shade ? colorOf(shade) : 0;
                redBlue += color & 0xff00ff;
                greenAlpha += color >> 8 & 0xff00ff;
                count += shade != 0;
            }
            // The count is not 0 here, as four empty samples are equal and were handled above.
            // Color is averaged over the covered samples, alpha over all four: a single opaque red
            // sample gives red 255 and alpha 63.
            const uint32_t red = (redBlue & 0xffff) / count;
            const uint32_t blue = (redBlue >> 16) / count;
            const uint32_t green = (greenAlpha & 0xffff) / count;
            pixels[x] = red | green << 8 | blue << 16 | (greenAlpha >> 16) / 4 << 24;
        }
    }
}

} // namespace engine
