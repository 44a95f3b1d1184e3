#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/Sheet.h"

#include <span>

namespace engine
{

/// Where something flat stands on the target: its own units, y up, to pixels, y down.
struct Place
{
    Vec2 origin{0};
    Vec2 right{1, 0};
    Vec2 up{0, -1};

    Vec2 At(float x, float y) const { return origin + right * x + up * y; }
    Vec2 At(Vec2 point) const { return At(point.x, point.y); }
    /// Pixels per unit.
    float Scale() const;
};

/// Colours of an area's upper and lower edge.
struct Shade
{
    Color top;
    Color bottom;

    Shade(const Color& color) : top(color), bottom(color) {}
    Shade(const Color& top, const Color& bottom) : top(top), bottom(bottom) {}
};

Color operator*(const Color& a, const Color& b);
Color WithAlpha(Color color, float alpha);
/// Below 1 darker, above 1 lighter.
Color Lit(Color color, float light);
Color Grey(const Color& color);
/// As a vertex has it.
std::array<uint8_t, 4> Bytes(const Color& color);

/// Draws the simple things that all pictures are made of.
class Painter
{
public:
    explicit Painter(Canvas& canvas) : canvas(canvas), sheet(canvas) {}

    /// A shape over an area (x, y: lower left corner); its borders keep their size.
    void Fill(Shape shape, const Place& place, const Rect& area, const Shade& shade, Blend blend = Blend::Normal);
    /// An area without any shape.
    void FillPlain(const Place& place, const Rect& area, const Shade& shade, Blend blend = Blend::Normal);
    /// A part of the sheet, stretched as a whole.
    void Stretch(const Sheet::Part& part, const Place& place, const Rect& area, const Shade& shade,
                 Blend blend = Blend::Normal);
    /// A line with round ends, in pixels.
    void Line(Vec2 from, Vec2 to, float width, const Color& color);
    void Disc(Vec2 center, float radius, const Color& color, Shape shape = Shape::Disc, Blend blend = Blend::Normal);
    /// Convex, in pixels, with a colour and a place in the texture for each corner; without texture it is plain.
    struct Corner
    {
        Vec2 position{0};
        Color color;
        Vec2 uv{0};
    };
    void Polygon(std::span<const Corner> corners, SDL_Texture* texture = nullptr, Blend blend = Blend::Normal);

    Canvas& canvas;
    Sheet sheet;
};

} // namespace engine
