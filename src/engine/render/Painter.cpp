/*
 * Turns shapes, lines, discs and polygons into coloured vertices and indices on the canvas. Fill
 * chooses by shape and size between one plain quad, one stretched quad and a grid of cells whose
 * corners keep their size, while Line and Disc go straight to Stretch. A Place takes the caller's
 * units to pixels before vertices are written, and colours stay floats until Bytes rounds them.
 * Untextured drawing is kept for opaque or large areas; the rest takes its texture from the one
 * sheet or, for polygons, from the caller.
 */
#include "engine/render/Painter.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace engine
{

namespace
{

/// A grid of 4 x 4 corners: where a shape is cut so that its borders keep their size.
constexpr size_t GridSide = 4;
/// In units of the place, from which another call for the graphics card pays.
constexpr float LargeArea = 10'000;

} // namespace

Color operator*(const Color& a, const Color& b)
{
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

Color WithAlpha(Color color, float alpha)
{
    color.a = alpha;
    return color;
}

// Up to 1 the colour is multiplied; above, each channel goes the given share of its way to white.
// A channel of 0.4 becomes 0.2 at light 0.5 and 0.7 at 1.5; from 2 on all is white. Alpha stays as
// it is.
Color Lit(Color color, float light)
{
    if (light <= 1)
    {
        return {color.r * light, color.g * light, color.b * light, color.a};
    }
    const float share = std::min(light - 1, 1.0f);
    return {color.r + (1 - color.r) * share, color.g + (1 - color.g) * share, color.b + (1 - color.b) * share, color.a};
}

Color Grey(const Color& color)
{
    // The weights add up to 1, so white stays white and a grey keeps its value.
    const float grey = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
    return {grey, grey, grey, color.a};
}

std::array<uint8_t, 4> Bytes(const Color& color)
{
    // The clamp comes before the cast, as a float outside the range of a byte has no defined
    // result. Adding 0.5 rounds to the nearest: 0.5 becomes 128.
    const auto byte = [](float share) { return static_cast<uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

float Place::Scale() const
{
    // The root of the area that one square unit covers. It holds for turned places too, and for
    // uneven ones gives a mean: 4 pixels across and 1 up make 2. With y flipped the product is
    // negative, hence the absolute value.
    return std::sqrt(std::abs(right.x * up.y - right.y * up.x));
}

void Painter::Fill(Shape shape, const Place& place, const Rect& area, const Shade& shade, Blend blend)
{
    const Sheet::Part& part = sheet.Of(shape);
    const float width = std::abs(area.width);
    const float height = std::abs(area.height);
    // The shares of the height further down divide by it.
    if (width == 0 || height == 0)
    {
        return;
    }
    if (shape == Shape::Solid && width * height > LargeArea)
    {
        FillPlain(place, area, shade, blend);
        return;
    }
    // A part that is enlarged by less than a quarter and has room for both borders looks right as
    // a single quad. With a size of 32 and a border of 12, an area of 38 x 30 passes (1.19 and 30
    // >= 24), one of 50 x 30 is cut into cells.
    const bool hardlyStretched = std::max(width / part.size.x, height / part.size.y) < 1.25f;
    if (part.border == 0 || (hardlyStretched && std::min(width, height) >= 2 * part.border))
    {
        Stretch(part, place, area, shade, blend);
        return;
    }
    // At most half the shorter side, or opposite corners would overlap: a border of 12 becomes 8
    // in an area 16 high.
    const float border = std::min(part.border, std::min(width, height) * 0.5f);
    const float xs[GridSide] = {area.x, area.x + border, area.x + area.width - border, area.x + area.width};
    // From the upper edge down, to match the rows of the texture, which begin at the top.
    const float ys[GridSide] = {area.y + area.height, area.y + area.height - border, area.y + border, area.y};
    // Taken from the full border even if the drawn one was shortened, so that small areas show
    // whole corners, only smaller.
    const Vec2 uvBorder = (part.uvMax - part.uvMin) * (part.border / part.size);
    const float us[GridSide] = {part.uvMin.x, part.uvMin.x + uvBorder.x, part.uvMax.x - uvBorder.x, part.uvMax.x};
    const float vs[GridSide] = {part.uvMin.y, part.uvMin.y + uvBorder.y, part.uvMax.y - uvBorder.y, part.uvMax.y};

    // What covers the middle of a shadow, or shines through that of a frame, is drawn by others. A large plain middle
    // is drawn without texture, in half the time.
    const bool isPlain = shape == Shape::Box && width * height > LargeArea;
    const bool isHollow = isPlain || shape == Shape::Shadow || shape == Shape::Frame;
    if (isPlain)
    {
        // The middle begins one border below the upper edge, so its colours are those the whole
        // gradient has there: a border of 12 in a height of 120 gives the shares 0.1 and 0.9.
        const float share = border / height;
        const Shade middle(Lerp(shade.top, shade.bottom, share), Lerp(shade.top, shade.bottom, 1 - share));
        FillPlain(place, {xs[1], ys[2], xs[2] - xs[1], ys[1] - ys[2]}, middle, blend);
    }
    const DrawList::Room room = canvas.Add(sheet.Texture(), GridSide * GridSide, (isHollow ? 8 : 9) * 6, blend);
    for (size_t row = 0; row < GridSide; ++row)
    {
        // 0 at the upper edge, 1 at the lower. Each row of corners has one colour, and the
        // graphics card blends between rows.
        const float down = (area.y + area.height - ys[row]) / area.height;
        const std::array<uint8_t, 4> color = Bytes(Lerp(shade.top, shade.bottom, down));
        for (size_t column = 0; column < GridSide; ++column)
        {
            room.vertices[row * GridSide + column] = {place.At(xs[column], ys[row]), color, {us[column], vs[row]}};
        }
    }
    size_t next = 0;
    for (int32_t cell = 0; cell < 9; ++cell)
    {
        if (isHollow && cell == 4)
        {
            continue;
        }
        // Nine cells but four corners a row: cell 5 lies in row 1, column 2, and starts at corner
        // 6, with 7, 11 and 10 as its others. Indices count from the room's first vertex.
        const int32_t corner = room.first + cell / 3 * 4 + cell % 3;
        for (const int32_t index : {corner, corner + 1, corner + 5, corner, corner + 5, corner + 4})
        {
            room.indices[next++] = index;
        }
    }
}

void Painter::FillPlain(const Place& place, const Rect& area, const Shade& shade, Blend blend)
{
    const std::array<uint8_t, 4> top = Bytes(shade.top);
    const std::array<uint8_t, 4> bottom = Bytes(shade.bottom);
    // Asked of the rounded bytes, as these are what is blended: an alpha of 0.999 is already 255.
    // Blending such colours normally gives the same as replacing, so the cheaper way is taken.
    const bool isOpaque = top[3] == 255 && bottom[3] == 255;
    const float right = area.x + area.width;
    const float upper = area.y + area.height;
    canvas.AddQuad(nullptr,
                   {Vertex{place.At(area.x, upper), top}, Vertex{place.At(right, upper), top},
                    Vertex{place.At(right, area.y), bottom}, Vertex{place.At(area.x, area.y), bottom}},
                   isOpaque && blend == Blend::Normal ? Blend::Replace : blend);
}

void Painter::Stretch(const Sheet::Part& part, const Place& place, const Rect& area, const Shade& shade, Blend blend)
{
    const std::array<uint8_t, 4> top = Bytes(shade.top);
    const std::array<uint8_t, 4> bottom = Bytes(shade.bottom);
    const float right = area.x + area.width;
    const float upper = area.y + area.height;
    canvas.AddQuad(sheet.Texture(),
                   {Vertex{place.At(area.x, upper), top, part.uvMin},
                    Vertex{place.At(right, upper), top, {part.uvMax.x, part.uvMin.y}},
                    Vertex{place.At(right, area.y), bottom, part.uvMax},
                    Vertex{place.At(area.x, area.y), bottom, {part.uvMin.x, part.uvMax.y}}},
                   blend);
}

void Painter::Line(Vec2 from, Vec2 to, float width, const Color& color)
{
    const Vec2 along = to - from;
    const float length = glm::length(along);
    // Without a length there is no direction; any will do, and the two round ends make a dot.
    const Vec2 forward = length > 0 ? along / length : Vec2(1, 0);
    // From here on x runs along the line from its start and y across it, both in pixels.
    const Place place{from, forward, Vec2(-forward.y, forward.x)};
    const float half = width * 0.5f;
    const Sheet::Part& disc = sheet.Of(Shape::Disc);
    const float middle = (disc.uvMin.x + disc.uvMax.x) * 0.5f;
    const auto piece = [&](float x, float end, float uFrom, float uTo)
    {
        Sheet::Part part = disc;
        part.uvMin.x = uFrom;
        part.uvMax.x = uTo;
        Stretch(part, place, {x, -half, end - x, width}, color);
    };
    piece(-half, 0, disc.uvMin.x, middle);
    piece(0, length, middle, middle);
    piece(length, length + half, middle, disc.uvMax.x);
}

void Painter::Disc(Vec2 center, float radius, const Color& color, Shape shape, Blend blend)
{
    // A Place with just an origin has one pixel per unit, so the radius is in pixels.
    Stretch(sheet.Of(shape), {center}, {-radius, -radius, 2 * radius, 2 * radius}, color, blend);
}

void Painter::Polygon(std::span<const Corner> corners, SDL_Texture* texture, Blend blend)
{
    // Besides having no area, fewer corners would make the unsigned count of triangles below wrap
    // round.
    if (corners.size() < 3)
    {
        return;
    }
    // What hides all below is drawn in half the time without a texture.
    const bool isOpaque = !texture && blend == Blend::Normal &&
                          std::ranges::all_of(corners, [](const Corner& corner) { return corner.color.a >= 1; });
    // A translucent form without texture takes all its corners from this one point of the sheet,
    // so that only their colours show.
    const Vec2 solid = sheet.Of(Shape::Solid).uvMin;
    const DrawList::Room room = canvas.Add(texture || isOpaque ? texture : sheet.Texture(), corners.size(),
                                           (corners.size() - 2) * 3, isOpaque ? Blend::Replace : blend);
    for (size_t i = 0; i < corners.size(); ++i)
    {
        // SDL refuses the whole form if a corner lies outside the texture, even by a rounding.
        const Vec2 uv = texture ? glm::clamp(corners[i].uv, 0.0f, 1.0f) : solid;
        room.vertices[i] = {corners[i].position, Bytes(corners[i].color), uv};
    }
    // A fan round corner 0: five corners make 0 1 2, 0 2 3 and 0 3 4. This covers the form exactly
    // only if it is convex.
    for (size_t i = 0; i + 2 < corners.size(); ++i)
    {
        room.indices[i * 3] = room.first;
        room.indices[i * 3 + 1] = room.first + static_cast<int32_t>(i) + 1;
        room.indices[i * 3 + 2] = room.first + static_cast<int32_t>(i) + 2;
    }
}

} // namespace engine
