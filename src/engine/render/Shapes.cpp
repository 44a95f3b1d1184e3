/*
 * Computes the picture of a shape pixel by pixel, as a grey to be tinted and an alpha. PaintShape
 * takes size and border from FormatOf and asks PaintAt for each pixel, with places counted from
 * the middle and y downwards. Most shapes are a distance to an edge that Cover turns into a smooth
 * border, with layers put together by Over; effects have their alpha computed directly by
 * EffectAt. Nothing is kept between pixels or calls.
 */
#include "engine/render/Shapes.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

namespace engine
{

namespace
{

// Distances from a point to the edge of a form, negative inside.

float ToBox(Vec2 point, Vec2 halfSize, float radius)
{
    // The box is shrunk by the radius and the distance to that is reduced by it again, which
    // rounds the corners. With a half size of 16 and a radius of 10, the point (16, 0) gives 0,
    // the edge, and (16, 16) gives 4.1, outside.
    const Vec2 beyond = glm::abs(point) - halfSize + radius;
    return glm::length(glm::max(beyond, Vec2(0))) + std::min(std::max(beyond.x, beyond.y), 0.0f) - radius;
}

float ToCircle(Vec2 point, float radius)
{
    return glm::length(point) - radius;
}

float ToLine(Vec2 point, Vec2 from, Vec2 to, float halfWidth)
{
    const Vec2 along = to - from;
    // The nearest point of the stretch, held between its ends, which makes these round. Both ends
    // must differ, as the squared length is divided by.
    const float share = std::clamp(glm::dot(point - from, along) / glm::dot(along, along), 0.0f, 1.0f);
    return glm::length(point - from - along * share) - halfWidth;
}

float ToStar(Vec2 point, float radius)
{
    constexpr float Turn = std::numbers::pi_v<float> / 5;
    float angle = std::atan2(point.x, -point.y);
    // Folds the star's ten equal halves of points onto one: 0 at a tip, a tenth of a turn at a
    // notch. Adding 11 keeps fmod's argument positive, since its result takes the sign of that.
    angle = std::abs(std::fmod(angle + 11 * Turn, 2 * Turn) - Turn);
    const Vec2 folded = glm::length(point) * Vec2(std::cos(angle), std::sin(angle));
    const Vec2 tip(radius, 0);
    const Vec2 notch = 0.45f * radius * Vec2(std::cos(Turn), std::sin(Turn));
    const Vec2 edge = notch - tip;
    // Square to the edge from tip to notch, pointing away from the middle, so that the product
    // below is negative inside.
    const Vec2 outwards = glm::normalize(Vec2(-edge.y, edge.x)) * (edge.x < 0 ? -1.0f : 1.0f);
    return glm::dot(folded - tip, Vec2(std::abs(outwards.x), std::abs(outwards.y)));
}

struct Paint
{
    float shade = 1; // grey of the form, tinted later
    float alpha = 0;
};

float Cover(float distance)
{
    // The share of a pixel that the form covers, for distances in pixels: an edge through its
    // middle gives 0.5, half a pixel further in gives 1.
    return std::clamp(0.5f - distance, 0.0f, 1.0f);
}

Paint Over(Paint below, Paint above)
{
    // Alpha is not multiplied into the shade, so the mix has to be divided by it. Half of 0.9 over
    // a full 0.38 gives 0.64. Where both layers are empty the shade is 1 instead of a division by
    // zero.
    const float alpha = above.alpha + below.alpha * (1 - above.alpha);
    const float shade =
        alpha > 0 ? (above.shade * above.alpha + below.shade * below.alpha * (1 - above.alpha)) / alpha : 1.0f;
    return {shade, alpha};
}

/// Round box with a dark rim, lighter at its top than at its bottom.
Paint PaintBevel(Vec2 point, float half, float radius, float light, float dark)
{
    const float height = (point.y + half) / (2 * half); // 0 at the top
    const float edge = ToBox(point, Vec2(half), radius);
    const Paint rim{0.38f, Cover(edge)};
    float shade = light + (dark - light) * height;
    // The inside starts 1.5 pixels further in and leaves the rest of the dark layer as the rim.
    const float inner = edge + 1.5f;
    // The next 1.5 pixels after the rim, and just as far down as the upper corners are round.
    if (inner > -1.5f && point.y < radius - half)
    {
        shade = 1; // the lit edge
    }
    return Over(rim, {shade, Cover(inner)});
}

Paint PaintInset(Vec2 point, float half, float radius)
{
    const float edge = ToBox(point, Vec2(half), radius);
    // 0 down to an eighth of the height below the top, 1 from three eighths on: the upper part
    // looks shaded by the rim.
    const float shadow = std::clamp((half * 0.75f + point.y) / (half * 0.5f), 0.0f, 1.0f);
    return Over({0.45f, Cover(edge)}, {0.72f + 0.28f * shadow, Cover(edge + 1.5f)});
}

float Soft(float share)
{
    // Rises from 0 to 1 with a level start and end, so that no crease shows; shares outside are
    // held.
    const float held = std::clamp(share, 0.0f, 1.0f);
    return held * held * (3 - 2 * held);
}

/// The arc that a blade leaves: sharp outside, fading inwards, thin at its ends.
float SlashAt(Vec2 q)
{
    const float angle = std::abs(std::atan2(q.y, q.x));
    // The arc is widest on the right, at angle 0, and is gone 2.1 radians to either side.
    const float width = 0.62f * Soft(1 - angle / 2.1f);
    const float inside = 0.96f - glm::length(q);
    // Measured inwards from radius 0.96: full after 0.05, then fading evenly over the width. At
    // angle 0 and radius 0.65 it is 0.31 deep in a width of 0.62, which gives 0.5. A width of 0
    // must not reach the division.
    return width <= 0 ? 0 : Soft(inside / 0.05f) * (inside > width ? 0 : 1 - inside / width);
}

/// Two rings and the star between them.
float MagicCircleAt(Vec2 q)
{
    const float radius = glm::length(q);
    const auto line = [](float distance, float width) { return Soft(1 - std::abs(distance) / width); };
    float light = std::max({line(radius - 0.92f, 0.08f), line(radius - 0.78f, 0.05f), line(radius - 0.28f, 0.06f)});
    for (int32_t side = 0; side < 6; ++side) // two triangles
    {
        const float turn = static_cast<float>(side) * std::numbers::pi_v<float> / 3;
        const float out = q.x * std::cos(turn) + q.y * std::sin(turn);
        // Sides 0.39 from the middle belong to triangles whose tips lie on the ring at 0.78; there
        // the lines are cut off.
        light = std::max(light, radius < 0.78f ? line(out - 0.39f, 0.05f) : 0);
        // Six small dots between the two outer rings, one in the direction of each side.
        const Vec2 sign = q - Vec2(std::cos(turn), std::sin(turn)) * 0.855f;
        light = std::max(light, Soft(1 - glm::length(sign) / 0.08f));
    }
    return std::min(light + 0.18f * Soft(1 - radius), 1.0f);
}

/// How much of an effect's picture is seen at a place from -1 to 1.
float EffectAt(Shape shape, Vec2 q)
{
    const float radius = glm::length(q);
    switch (shape)
    {
    case Shape::Smoke:
    {
        const float angle = std::atan2(q.y, q.x);
        // The edge wavers between 0.69 and 0.99. Whole multiples of the angle make it close
        // without a seam where atan2 jumps.
        const float edge = 0.84f + 0.09f * std::sin(angle * 5) + 0.06f * std::sin(angle * 3 + 1);
        return Soft((edge - radius) / 0.5f);
    }
    case Shape::Spark:
    {
        // The product is small near the axes only, which leaves four rays; the squared radius ends
        // them at about 0.91. The second term below is a round core.
        const float rays = std::abs(q.x * q.y) * 60 + radius * radius * 1.2f;
        return std::max(Soft(1 - rays), Soft(1 - radius * 3.5f));
    }
    case Shape::Petal:
        // The half width grows with x, so one end is fuller: 0.29 at x = 0.5, but 0.19 at -0.5.
        return Soft((1 - std::abs(q.x) - std::abs(q.y) * 2.6f / (1.25f + q.x * 0.5f)) * 5);
    case Shape::Streak:
        // Narrows towards both ends as 1 - x * x, and fades over the last third. The lower bound
        // avoids dividing by zero there.
        return Soft(1 - std::abs(q.y) / std::max(1 - q.x * q.x, 0.01f)) * Soft((1 - std::abs(q.x)) * 3);
    case Shape::Slash:
        return SlashAt(q);
    case Shape::SoftRing:
        // Brightest at 0.86, with a steep fall outwards and a slow one inwards.
        return radius > 0.86f ? Soft((1 - radius) / 0.14f) : Soft((radius - 0.5f) / 0.36f);
    default:
        return MagicCircleAt(q);
    }
}

/// Wood with a dark rim, and the lock in front. The lid of an open one stands behind it.
Paint PaintChest(Vec2 p, float half, bool isOpen)
{
    // Middle, size and radius are shares of half the picture, while the dark rim is 2 pixels wide.
    const auto board = [&](Vec2 middle, Vec2 halfSize, float radius, float shade)
    {
        const float edge = ToBox(p - middle * half, halfSize * half, radius * half);
        return Over({0.3f, Cover(edge)}, {shade, Cover(edge + 2)});
    };
    // Open, the raised lid stands behind a dark strip, the inside, whose lower part the chest then
    // hides.
    const Paint lid =
        isOpen ? Over(board({0, -0.56f}, {0.78f, 0.34f}, 0.2f, 0.72f), board({0, -0.18f}, {0.72f, 0.2f}, 0.05f, 0.22f))
               : board({0, -0.3f}, {0.88f, 0.38f}, 0.28f, 0.9f);
    const Paint chest = Over(lid, board({0, 0.4f}, {0.82f, 0.42f}, 0.08f, 0.72f));
    // When closed, the lock lies across the seam between lid and chest.
    return Over(chest, board({0, isOpen ? 0.25f : 0.06f}, {0.16f, 0.2f}, 0.06f, 1));
}

Paint PaintAt(Shape shape, Vec2 p, float half)
{
    // Relies on the order of the enumeration: whatever stands from Smoke on is an effect, and one
    // without a case in EffectAt is painted as the magic circle.
    if (shape >= Shape::Smoke)
    {
        return {1, EffectAt(shape, p / half)};
    }
    switch (shape)
    {
    case Shape::Solid:
        return {1, 1};
    case Shape::Box:
        return {1, Cover(ToBox(p, Vec2(half), 10))};
    case Shape::SmallBox:
        return {1, Cover(ToBox(p, Vec2(half), 4))};
    case Shape::Pill:
    case Shape::Disc:
        return {1, Cover(ToCircle(p, half))};
    case Shape::Bevel:
        return PaintBevel(p, half, 9, 0.92f, 0.7f);
    case Shape::Tile:
        return PaintBevel(p, half, 5, 0.92f, 0.7f);
    case Shape::Inset:
        return PaintInset(p, half, 7);
    case Shape::Gloss:
    {
        const float height = (p.y + half) / (2 * half);
        // Falls from 1 to 0.91 in the upper part, then drops to 0.8 at once; this step is the
        // gloss.
        const float shade = height < 0.45f ? 1.0f - height * 0.2f : 0.8f - (height - 0.45f) * 0.3f;
        return {shade, Cover(ToBox(p, Vec2(half), 6))};
    }
    case Shape::Frame:
    {
        const float edge = ToBox(p, Vec2(half), 10);
        // The box without the same box 2 pixels further in.
        return {1, Cover(edge) * (1 - Cover(edge + 2))};
    }
    case Shape::Shadow:
    {
        // The fade lies wholly inside the picture: 0 at its edge, full 14 pixels deep.
        const float share = std::clamp(-ToBox(p, Vec2(half), 14) / 14, 0.0f, 1.0f);
        return {1, share * share * (3 - 2 * share)};
    }
    case Shape::Ring:
        return {1, Cover(ToCircle(p, half)) * (1 - Cover(ToCircle(p, half * 0.84f)))};
    case Shape::Ball:
    {
        // The light falls from the upper left. The shade is 1 around that point and 0.48 at the
        // far edge.
        const float light = glm::length(p - Vec2(-0.3f, -0.4f) * half) / (1.5f * half);
        return {std::clamp(1.08f - 0.6f * light, 0.0f, 1.0f), Cover(ToCircle(p, half))};
    }
    case Shape::Glow:
    {
        const float share = std::clamp(1 - glm::length(p) / half, 0.0f, 1.0f);
        return {1, share * share};
    }
    case Shape::Star:
    {
        // Moved down a little, since the upper tip reaches a whole radius from the middle and the
        // lower ones only 0.81 of it.
        const float edge = ToStar(p - Vec2(0, half * 0.06f), half);
        return Over({0.45f, Cover(edge)}, {1.0f - 0.2f * (p.y / half + 1) / 2, Cover(edge + 2)});
    }
    case Shape::Diamond:
    {
        // The sum grows by 1.41 for each pixel straight away from a side; 0.707 makes it a
        // distance in pixels again.
        const float edge = (std::abs(p.x) + std::abs(p.y) - half) * 0.707f;
        return Over({0.45f, Cover(edge)}, {p.x * 0.6f + p.y < 0 ? 1.0f : 0.78f, Cover(edge + 2)});
    }
    case Shape::Chest:
    case Shape::OpenChest:
        return PaintChest(p, half, shape == Shape::OpenChest);
    default:
        break;
    }

    // Signs: strokes on a field that reaches from -1 to 1.
    const Vec2 q = p / half;
    const float width = 0.11f;
    const auto stroke = [&](Vec2 from, Vec2 to) { return ToLine(q, from, to, width); };
    // Outside: a shape without a case below stays empty.
    float edge = 1;
    switch (shape)
    {
    case Shape::Cross:
        edge = std::min(stroke({-0.5f, -0.5f}, {0.5f, 0.5f}), stroke({-0.5f, 0.5f}, {0.5f, -0.5f}));
        break;
    case Shape::Check:
        edge = std::min(stroke({-0.6f, 0.05f}, {-0.15f, 0.5f}), stroke({-0.15f, 0.5f}, {0.65f, -0.5f}));
        break;
    case Shape::ArrowLeft:
        edge = std::min(stroke({0.25f, -0.55f}, {-0.3f, 0}), stroke({-0.3f, 0}, {0.25f, 0.55f}));
        break;
    case Shape::ArrowRight:
        edge = std::min(stroke({-0.25f, -0.55f}, {0.3f, 0}), stroke({0.3f, 0}, {-0.25f, 0.55f}));
        break;
    case Shape::ArrowUp:
        edge = std::min(stroke({-0.55f, 0.25f}, {0, -0.3f}), stroke({0, -0.3f}, {0.55f, 0.25f}));
        break;
    case Shape::ArrowDown:
        edge = std::min(stroke({-0.55f, -0.25f}, {0, 0.3f}), stroke({0, 0.3f}, {0.55f, -0.25f}));
        break;
    case Shape::Plus:
        edge = std::min(stroke({-0.55f, 0}, {0.55f, 0}), stroke({0, -0.55f}, {0, 0.55f}));
        break;
    case Shape::Minus:
        edge = stroke({-0.55f, 0}, {0.55f, 0});
        break;
    case Shape::Lock:
    {
        // A ring cut off below, with its ends hidden in the body. The smaller of two distances
        // joins forms, the larger keeps what they share, and a negated one cuts a hole, here for
        // the key.
        const float shackle = std::max(std::abs(ToCircle(q - Vec2(0, -0.2f), 0.3f)) - 0.08f, q.y - 0.1f);
        edge = std::min(shackle, ToBox(q - Vec2(0, 0.3f), {0.5f, 0.37f}, 0.1f));
        edge = std::max(edge, -ToCircle(q - Vec2(0, 0.3f), 0.11f));
        break;
    }
    case Shape::Magnifier:
        edge =
            std::min(std::abs(ToCircle(q - Vec2(-0.15f, -0.15f), 0.4f)) - 0.09f, stroke({0.17f, 0.17f}, {0.6f, 0.6f}));
        break;
    case Shape::Gear:
    {
        // Eight teeth: the cosine is positive eight times in a turn, and the radius changes
        // between two values.
        const float teeth = std::cos(8 * std::atan2(q.y, q.x)) > 0 ? 0.68f : 0.52f;
        edge = std::max(ToCircle(q, teeth), -ToCircle(q, 0.2f));
        break;
    }
    default:
        break;
    }
    // Back from the field to pixels, which Cover needs. In a picture of 64 a stroke is about 7
    // pixels wide.
    return {1, Cover(edge * half)};
}

struct Format
{
    int32_t size;
    int32_t border;
};

// In pixels. A border has to hold the whole rounding that PaintAt gives the shape, 10 within 12
// for Box, or stretching the middle would bend the corners. Whoever changes a radius there must
// look here. A border of 0 is for pictures stretched as a whole.
Format FormatOf(Shape shape)
{
    switch (shape)
    {
    case Shape::Solid:
        return {4, 1};
    case Shape::Box:
    case Shape::Frame:
        return {32, 12};
    case Shape::SmallBox:
        return {16, 6};
    case Shape::Pill:
        return {32, 15};
    case Shape::Bevel:
    case Shape::Inset:
        return {32, 12};
    case Shape::Tile:
        return {20, 6};
    case Shape::Gloss:
        return {20, 7};
    case Shape::Shadow:
        return {48, 20};
    case Shape::Slash:
    case Shape::SoftRing:
    case Shape::MagicCircle:
        return {128, 0};
    default:
        return {64, 0};
    }
}

uint8_t ToByte(float share)
{
    return static_cast<uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
}

} // namespace

ShapePicture PaintShape(Shape shape)
{
    const Format format = FormatOf(shape);
    ShapePicture picture{format.size, format.border, {}};
    picture.rgba.reserve(static_cast<size_t>(format.size) * format.size * 4);
    const float half = static_cast<float>(format.size) / 2;
    for (int32_t y = 0; y < format.size; ++y)
    {
        for (int32_t x = 0; x < format.size; ++x)
        {
            // Taken at the middle of each pixel: a size of 32 gives -15.5 to 15.5, the same on
            // both sides and never exactly 0.
            const Paint paint = PaintAt(shape, Vec2(x + 0.5f - half, y + 0.5f - half), half);
            const uint8_t shade = ToByte(paint.shade);
            // Four bytes a pixel, row by row from the top, with the grey in all three colours.
            picture.rgba.insert(picture.rgba.end(), {shade, shade, shade, ToByte(paint.alpha)});
        }
    }
    return picture;
}

} // namespace engine
