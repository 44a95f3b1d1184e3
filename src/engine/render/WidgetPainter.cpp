#include "engine/render/WidgetPainter.h"

#include "engine/render/Atlas.h"
#include "engine/render/FontFace.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace engine
{

namespace
{

/// See Widget::SetColor.
bool IsGreyMark(const Color& color)
{
    // Alpha is left out, so a fading widget stays grey. The comparison is exact: the mark has to
    // be looked for before its red, green or blue is multiplied with anything.
    return color.r == 1 && color.g == 0 && color.b == 1;
}

Rect AreaOf(const Widget& widget)
{
    const Vec2 size(widget.Width(), widget.Height());
    // With a pivot share of 0.5, a widget 100 wide reaches from -50 to 50.
    const Vec2 pivot = PivotShare(widget.GetPivot());
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

Rect Grown(const Rect& area, float by)
{
    return {area.x - by, area.y - by, area.width + 2 * by, area.height + 2 * by};
}

Rect Middle(const Rect& area, float side)
{
    // The side may be larger than the area, and the area may be a mere point: DrawFace passes one
    // of size zero to centre a disc on it.
    return {area.x + (area.width - side) * 0.5f, area.y + (area.height - side) * 0.5f, side, side};
}

/// A point on one axis of a widget, and what is seen there of its texture.
struct Stop
{
    float place;
    float source;
};

/// Where a picture is cut, so that its borders keep their size. A mirrored one is read from its end.
std::array<Stop, 4> Stops(float start, float length, float source, float sourceLength, float borderStart,
                          float borderEnd, bool mirrored)
{
    // The source is walked backwards and the borders change sides. A source from 0 to 50 with
    // borders 10 and 20, on a length of 100, gives places 0, 20, 90, 100 and sources 50, 30, 10,
    // 0; unmirrored it gives 0, 10, 80, 100 and 0, 10, 30, 50.
    if (mirrored)
    {
        source += sourceLength;
        sourceLength = -sourceLength;
        std::swap(borderStart, borderEnd);
    }
    // Borders that do not fit together shrink alike: two of 10 on a length of 10 become 5 each,
    // and nothing is left between them. The lower limit of 1 keeps a picture without borders from
    // dividing by zero.
    const float shrink = std::min(length / std::max(borderStart + borderEnd, 1.0f), 1.0f);
    const float forward = sourceLength < 0 ? -1.0f : 1.0f;
    return {{{start, source},
             {start + borderStart * shrink, source + borderStart * forward},
             {start + length - borderEnd * shrink, source + sourceLength - borderEnd * forward},
             {start + length, source + sourceLength}}};
}

/// Only what lies between two places.
std::array<Stop, 4> Cut(const std::array<Stop, 4>& stops, float low, float high)
{
    const auto at = [&](float place) -> Stop
    {
        for (size_t i = 0; i < 3; ++i)
        {
            const Stop& from = stops[i];
            const Stop& to = stops[i + 1];
            // Stretches of no length are passed over, as they would divide by zero.
            if (place <= to.place && to.place > from.place)
            {
                return {place, Lerp(from.source, to.source, (place - from.place) / (to.place - from.place))};
            }
        }
        return stops.back();
    };
    std::array<Stop, 4> cut = stops;
    for (Stop& stop : cut)
    {
        // Stops outside move to the nearer edge, so that pieces beyond it get no width and
        // DrawEntry leaves them out. Places 0, 10, 80, 100 with sources 0, 10, 30, 50, cut to 0
        // and 45, become 0, 10, 45, 45 with sources 0, 10, 20, 20.
        stop = stop.place < low ? at(low) : stop.place > high ? at(high) : stop;
    }
    return cut;
}

/// The part of an area that a filled sprite shows.
Rect FilledPart(const Rect& area, const Sprite& sprite)
{
    const float width = area.width * sprite.Fill();
    const float height = area.height * sprite.Fill();
    // The part stays at the side the filling starts from: an area from 0 to 200, filled by a
    // quarter from the right, shows 150 to 200. As y grows upwards, the bottom is at area.y.
    switch (sprite.GetFillFrom())
    {
    case FillFrom::Right:
        return {area.x + area.width - width, area.y, width, area.height};
    case FillFrom::Bottom:
        return {area.x, area.y, area.width, height};
    case FillFrom::Top:
        return {area.x, area.y + area.height - height, area.width, height};
    default:
        return {area.x, area.y, width, area.height};
    }
}

/// The area stays where it is; what is drawn in it goes the other way.
Place Mirrored(Place place, const Rect& area, const Sprite& sprite)
{
    if (sprite.MirrorX())
    {
        // Turning an axis alone would throw the area to the other side of the origin, so the
        // origin moves as well. For an area from 10 to 110 it moves by 120, and what was at 10 is
        // drawn at 110.
        place.origin += place.right * (2 * area.x + area.width);
        place.right = -place.right;
    }
    if (sprite.MirrorY())
    {
        place.origin += place.up * (2 * area.y + area.height);
        place.up = -place.up;
    }
    return place;
}

} // namespace

void WidgetPainter::Draw(const Widget& widget, const Place& place, float alpha)
{
    const Color tint = WithAlpha(widget.GetColor(), alpha);
    if (alpha <= 0)
    {
        return;
    }
    // A widget of none of these classes draws nothing.
    if (const auto* sprite = dynamic_cast<const Sprite*>(&widget))
    {
        DrawSprite(*sprite, place, tint);
    }
    else if (const auto* label = dynamic_cast<const Label*>(&widget))
    {
        DrawLabel(*label, place, tint);
    }
    else if (const auto* picture = dynamic_cast<const Picture*>(&widget))
    {
        DrawPicture(*picture, place, tint);
    }
    else if (const auto* frame = dynamic_cast<const FrameSprite*>(&widget))
    {
        DrawFrameSprite(*frame, place, tint);
    }
}

const Look& WidgetPainter::LookFor(const Widget& widget, const std::string& picture)
{
    // Entries renewed within the last 300 frames stay. A widget that is drawn steadily is renewed
    // far more often than that, so only those out of use go. The limit then grows with what is
    // left, 400 entries giving 1800, so that the walk through the map stays rare. A returned look
    // must not be held for long, since a later call may drop it.
    if (m_looks.size() > m_looksToTidy)
    {
        constexpr int64_t Idle = 300;
        std::erase_if(m_looks,
                      [oldest = Clock::FrameCount() - Idle](auto& entry) { return entry.second.frame < oldest; });
        m_looksToTidy = 2 * m_looks.size() + 1000;
    }
    // What a widget is can change without its knowing, when components come to its object: look again now and then.
    constexpr int64_t FramesKept = 60;
    KeptLook& kept = m_looks[widget.InstanceId()];
    const Vec2 size(widget.Width(), widget.Height());
    const int64_t now = Clock::FrameCount();
    // The id spreads the renewals, so that widgets first seen in the same frame are not looked at
    // again in one frame: id 70 adds 70 % 32 = 6 and keeps its look for 66 frames.
    const int64_t last = kept.frame + FramesKept + static_cast<int64_t>(widget.InstanceId() % 32);
    if (kept.frame == 0 || now > last || kept.size != size || kept.name != picture)
    {
        // Frame 0 marks an entry that was just made, so a look taken in frame 0 is stored as of
        // frame 1.
        kept = {LookOf(widget, picture, m_screenSize), picture, size, std::max<int64_t>(now, 1)};
    }
    return kept.look;
}

void WidgetPainter::DrawSprite(const Sprite& sprite, const Place& place, const Color& tint)
{
    if (!sprite.IsValid())
    {
        return;
    }
    const Rect whole = AreaOf(sprite);
    const bool isFilled = sprite.Kind() == SpriteKind::Filled;
    const Rect area = isFilled ? FilledPart(whole, sprite) : whole;
    if (area.width <= 0 || area.height <= 0)
    {
        return;
    }
    const Atlas* atlas = sprite.GetAtlas();
    const std::optional<Atlas::Entry> entry = atlas && atlas->texture ? atlas->Find(sprite.SpriteName()) : std::nullopt;
    if (entry && entry->area.width > 0 && DrawEntry(sprite, *entry, *atlas->texture, place, area, tint))
    {
        return;
    }
    DrawStandIn(LookFor(sprite, sprite.SpriteName()), Mirrored(place, area, sprite), area, tint, IsGreyMark(tint));
}

bool WidgetPainter::DrawEntry(const Sprite& sprite, const Atlas::Entry& entry, Texture& texture, const Place& place,
                              const Rect& shown, const Color& tint)
{
    const Rect whole = AreaOf(sprite);
    // Without borders the outer stops fall together in pairs, and of the nine pieces only the
    // middle one has a size.
    const Vec4 border = sprite.Kind() == SpriteKind::Sliced ? entry.border : Vec4(0);
    const Rect& source = entry.area;
    // The stops span the whole widget and are cut afterwards, so a half filled sprite shows half
    // of its picture and not all of it squeezed.
    const std::array<Stop, 4> columns =
        Cut(Stops(whole.x, whole.width, source.x, source.width, border.x, border.z, sprite.MirrorX()), shown.x,
            shown.x + shown.width);
    // Textures begin at their top.
    const std::array<Stop, 4> rows = Cut(
        Stops(whole.y, whole.height, source.y + source.height, -source.height, border.y, border.w, sprite.MirrorY()),
        shown.y, shown.y + shown.height);
    for (size_t row = 0; row < 3; ++row)
    {
        for (size_t column = 0; column < 3; ++column)
        {
            const Stop& left = columns[column];
            const Stop& right = columns[column + 1];
            const Stop& low = rows[row];
            const Stop& high = rows[row + 1];
            const Rect part{left.place, low.place, right.place - left.place, high.place - low.place};
            // In a mirrored sprite this width or height is negative. DrawTexture uses only the two
            // ends, so the piece comes out turned.
            const Rect from{left.source, high.source, right.source - left.source, low.source - high.source};
            if (part.width > 0 && part.height > 0 && !DrawTexture(texture, from, place, part, tint))
            {
                return false;
            }
        }
    }
    return true;
}

void WidgetPainter::DrawStandIn(const Look& look, const Place& place, const Rect& area, const Color& tint, bool grey)
{
    // The grey mark is a signal and no colour to multiply with, so in grey only its alpha is used.
    const auto tinted = [&](const Color& color)
    { return grey ? WithAlpha(Grey(color), color.a * tint.a) : color * tint; };
    const Shade shade(tinted(look.top), tinted(look.bottom));
    switch (look.kind)
    {
    case Look::Kind::Sign:
        if (look.picture)
        {
            const Rect all{0, 0, static_cast<float>(look.picture->Width()), static_cast<float>(look.picture->Height())};
            const Rect square = Middle(area, std::min(area.width, area.height));
            if (DrawTexture(*look.picture, all, place, square, tint))
            {
                return;
            }
        }
        m_painter.Fill(look.shape, place,
                       look.shape == Shape::Glow ? area : Middle(area, std::min(area.width, area.height)), shade);
        return;
    // Painted from back to front: shadow, body, rim. The shadow lies 5 units lower and reaches 12
    // beyond each side, so a window 200 wide has one of 224. A window returns here, without sign
    // or caption, while a button goes on below.
    case Look::Kind::Window:
        m_painter.Fill(Shape::Shadow, place, Grown({area.x, area.y - 5, area.width, area.height}, 12),
                       Color{0, 0, 0, 0.4f * tint.a});
        m_painter.Fill(look.shape, place, area, shade);
        m_painter.Fill(Shape::Frame, place, area, tinted({0.52f, 0.60f, 0.72f, 0.55f}));
        return;
    case Look::Kind::Button:
        m_painter.Fill(Shape::Shadow, place, Grown({area.x, area.y - 3, area.width, area.height}, 5),
                       Color{0, 0, 0, 0.35f * tint.a});
        break;
    default:
        break;
    }
    // This returns before the portrait and the sign, so a tile has no face, sign or caption.
    if (look.shape == Shape::Tile)
    {
        // Full lists have thousands of these: one plain area each, with a gap to the next.
        m_painter.FillPlain(place, Grown(area, -1), {Lit(shade.top, 1.1f), Lit(shade.bottom, 0.7f)});
        return;
    }
    m_painter.Fill(look.shape, place, area, shade);
    if (look.kind == Look::Kind::Portrait)
    {
        // The untinted colour is passed on, as DrawFace tints each part itself; shade.top would be
        // tinted twice.
        DrawFace(look.top, place, area, tinted);
    }
    DrawSign(look, place, area, tinted(Color::White()));
}

void WidgetPainter::DrawFace(const Color& color, const Place& place, const Rect& area,
                             const std::function<Color(Color)>& tinted)
{
    // Measures are tenths of the smaller side, so the face keeps its proportions in an area of any
    // shape: in 100 by 60 a unit is 6.
    const float unit = std::min(area.width, area.height) / 10;
    const Vec2 middle(area.x + area.width * 0.5f, area.y + area.height * 0.5f);
    const auto disc = [&](float x, float y, float radius, const Color& tint)
    {
        const Vec2 center = middle + Vec2(x, y) * unit;
        m_painter.Fill(Shape::Disc, place, Middle({center.x, center.y, 0, 0}, 2 * radius * unit), tinted(tint));
    };
    const Color hair = Lit(color, 0.32f);
    const Color skin{0.96f, 0.80f, 0.66f};
    // Each part covers some of those before it, so the order matters. The first disc reaches 0.9 +
    // 3.1 = 4 units above the middle and the skin 0.2 + 2.5 = 2.7, which leaves 1.3 units of hair
    // on top.
    disc(0, 0.9f, 3.1f, hair);
    m_painter.Fill(Shape::Box, place, {middle.x - 2.9f * unit, middle.y - 4.5f * unit, 5.8f * unit, 2.6f * unit},
                   tinted(Lit(color, 1.35f)));
    disc(0, 0.2f, 2.5f, skin);
    disc(-0.95f, 0.2f, 0.33f, hair);
    disc(0.95f, 0.2f, 0.33f, hair);
}

void WidgetPainter::DrawSign(const Look& look, const Place& place, const Rect& area, const Color& tint)
{
    const float smaller = std::min(area.width, area.height);
    // Count stands for no sign.
    if (look.sign != Shape::Count)
    {
        const bool isWide = area.width > smaller * 1.5f; // a list's arrow stands at its end
        // In an area of 100 by 30 the square begins at 70 and is 30 wide.
        const Rect square = isWide ? Rect{area.x + area.width - smaller, area.y, smaller, smaller} : area;
        m_painter.Fill(look.sign, place, Middle(square, smaller * 0.72f), tint);
    }
    if (look.caption.empty())
    {
        return;
    }
    const bool isButton = look.kind == Look::Kind::Button;
    const float wanted =
        isButton ? std::clamp(smaller * 0.42f, 11.0f, 20.0f) : std::clamp(smaller * 0.24f, 11.0f, 18.0f);
    const float width = TextPainter::WidthOf(look.caption, static_cast<int32_t>(wanted));
    // A caption too wide shrinks until 3 units are free at each side, but not below 9, so a very
    // long one can stick out. On a button of 100 by 40, 16.8 is wanted; a width of 188 halves it
    // to 8.4, and 9 is taken.
    const float size = std::max(wanted * std::min((area.width - 6) / width, 1.0f), 9.0f);
    const Vec2 at(area.x + area.width * 0.5f, area.y + area.height * 0.5f);
    // Captions are set in screen pixels, so the size is scaled by the place and rounded.
    m_text.Caption(look.caption, place.At(at), static_cast<int32_t>(size * place.Scale() + 0.5f),
                   Color{0.97f, 0.98f, 1, isButton ? 1.0f : 0.85f} * tint);
}

bool WidgetPainter::DrawTexture(Texture& texture, const Rect& source, const Place& place, const Rect& area,
                                const Color& tint, Texture* mask)
{
    const bool grey = IsGreyMark(tint);
    SDL_Texture* const pixels =
        m_painter.canvas.Of(texture, grey ? Canvas::Variant::Grey : Canvas::Variant::Plain, mask);
    if (!pixels)
    {
        return false;
    }
    const Vec2 size(texture.Width(), texture.Height());
    const Vec2 from = Vec2(source.x, source.y) / size;
    const Vec2 to = Vec2(source.x + source.width, source.y + source.height) / size;
    // The grey variant of the pixels does the work; multiplying with the mark would colour them.
    Color color = grey ? WithAlpha(Color::White(), tint.a) : tint;
    const bool isDrawn = dynamic_cast<RenderTexture*>(&texture) != nullptr;
    if (isDrawn) // its colours are multiplied by its alpha already
    {
        // So the tint must be multiplied as well, or a fading picture would stay too bright: white
        // at half alpha becomes 0.5 in all four.
        color = {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
    }
    // The area's upper edge is at area.y + area.height and gets from.y, the upper end of the
    // source.
    const Painter::Corner corners[] = {{place.At(area.x, area.y + area.height), color, from},
                                       {place.At(area.x + area.width, area.y + area.height), color, {to.x, from.y}},
                                       {place.At(area.x + area.width, area.y), color, to},
                                       {place.At(area.x, area.y), color, {from.x, to.y}}};
    m_painter.Polygon(corners, pixels, isDrawn ? Blend::Premultiplied : Blend::Normal);
    return true;
}

void WidgetPainter::DrawFrameSprite(const FrameSprite& sprite, const Place& place, const Color& tint)
{
    const Sprite2D* shown = sprite.GetSprite();
    if (!shown || !shown->texture)
    {
        return;
    }
    Texture& texture = *shown->texture;
    const Rect all{0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    DrawTexture(texture, shown->area.width > 0 ? shown->area : all, place, AreaOf(sprite), tint);
}

void WidgetPainter::DrawPicture(const Picture& picture, const Place& place, const Color& tint)
{
    const Material* material = picture.GetMaterial();
    const Rect area = AreaOf(picture);
    // With such a material the widget's own texture is not drawn at all.
    if (material && material->HasProperty("_Mask"))
    {
        DrawDarkLayer(*material, place, area, tint);
        return;
    }
    Texture* texture = picture.MainTexture();
    if (!texture)
    {
        return;
    }
    const Rect all{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    if (!DrawTexture(*texture, all, place, area, tint, picture.AlphaMask()) && !dynamic_cast<RenderTexture*>(texture))
    {
        DrawStandIn(LookFor(picture, texture->Name()), place, area, tint, IsGreyMark(tint));
    }
}

void WidgetPainter::DrawDarkLayer(const Material& material, const Place& place, const Rect& area, const Color& tint)
{
    // The hole, as shares of the layer.
    const Vec2 offset(material.Float("_XOffset"), material.Float("_YOffset"));
    // The mask's coordinates are divided by this below, so it must not be zero.
    const Vec2 scale = glm::max(Vec2(material.Float("_WidthScale"), material.Float("_HeightScale")), Vec2(1e-4f));
    const float left = std::clamp(offset.x, 0.0f, 1.0f);
    const float low = std::clamp(offset.y, 0.0f, 1.0f);
    // The lower bound is the hole's own start, so its size cannot become negative. An offset of
    // 0.8 with a scale of 0.5 gives a hole from 0.8 to 1.
    const float right = std::clamp(offset.x + scale.x, left, 1.0f);
    const float high = std::clamp(offset.y + scale.y, low, 1.0f);
    const Color dark = Color{0, 0, 0, 0.7f} * tint;
    const auto part = [&](float x, float y, float endX, float endY) -> Rect {
        return {area.x + x * area.width, area.y + y * area.height, (endX - x) * area.width, (endY - y) * area.height};
    };
    // The side pieces take the full height, the other two only the hole's width. They must not
    // overlap, since the dark is half transparent and would be darker there.
    for (const Rect& piece :
         {part(0, 0, left, 1), part(right, 0, 1, 1), part(left, 0, right, low), part(left, high, right, 1)})
    {
        m_painter.Fill(Shape::Solid, place, piece, dark);
    }
    Texture* mask = material.GetTexture("_Mask");
    SDL_Texture* inverted = mask ? m_painter.canvas.Of(*mask, Canvas::Variant::Inverted) : nullptr;
    // Without a mask the hole stays an open rectangle.
    if (inverted)
    {
        const auto corner = [&](float x, float y) -> Painter::Corner
        {
            // Measured from the unclamped offset, so a hole over the layer's edge shows a part of
            // the mask and not all of it squeezed: at 1, with offset 0.8 and scale 0.5, it is 0.4.
            const Vec2 inMask = (Vec2(x, y) - offset) / scale;
            return {place.At(area.x + x * area.width, area.y + y * area.height), dark, {inMask.x, 1 - inMask.y}};
        };
        const Painter::Corner corners[] = {corner(left, high), corner(right, high), corner(right, low),
                                           corner(left, low)};
        m_painter.Polygon(corners, inverted);
    }
}

// --- labels

void WidgetPainter::DrawLabel(const Label& label, const Place& place, const Color& tint)
{
    const TextLayout& layout = label.Layout();
    const float scale = place.Scale();
    const int32_t pixels = static_cast<int32_t>(static_cast<float>(layout.settings.fontSize) * scale + 0.5f);
    // Text this small is not drawn: size 20 at a scale of 0.1 comes to 2 pixels.
    if (pixels < 3)
    {
        return;
    }
    const FontFace& face = layout.settings.Face().AtSize(pixels);
    const Color own = IsGreyMark(tint) ? Color{0.75f, 0.75f, 0.75f, tint.a} : tint;
    const Color effect = WithAlpha(label.EffectColor(), label.EffectColor().a * tint.a);
    const Vec2 distance = label.EffectDistance();
    const auto effectShade = [&](int32_t) { return Shade(effect); };
    // The effect is drawn first, so that the letters lie over it.
    switch (label.Effect())
    {
    case TextEffect::Shadow:
        // y grows upwards here, so a positive distance.y puts the shadow below the letters.
        DrawLetters(label, face, place, Vec2(distance.x, -distance.y), 0, effectShade);
        break;
    // A distance of 1 by 1 at scale 1 is 1.41 long and makes an outline of 2 pixels.
    case TextEffect::Outline:
        // Rounded up: thin letters with as thin a line around them are together as bright as many a ground.
        DrawLetters(label, face, place, Vec2(0), static_cast<int32_t>(std::ceil(glm::length(distance) * scale)),
                    effectShade);
        break;
    case TextEffect::None:
        break;
    }
    DrawLetters(label, face, place, Vec2(0), 0,
                [&](int32_t color)
                {
                    // A negative index means a letter without a colour of its own. Others take
                    // theirs from the layout, but fade with the label.
                    const Color marked = color < 0 ? own : WithAlpha(layout.colors[color], own.a);
                    return label.HasGradient() ? Shade(marked * label.GradientTop(), marked * label.GradientBottom())
                                               : Shade(marked);
                });
}

void WidgetPainter::DrawLetters(const Label& label, const FontFace& face, const Place& place, Vec2 shift,
                                int32_t outline, const std::function<Shade(int32_t color)>& shadeOf)
{
    const TextLayout& layout = label.Layout();
    const float scale = place.Scale();
    // DrawLabel has turned back sizes under 3 pixels, so the scale is not zero here.
    const float unit = 1 / scale; // one pixel of the face
    // The face is made for whole pixels, so its line can differ from the layout's; half the
    // difference centres it. 26 pixels at scale 2 are 13 units, and in a line of 15 the letters
    // start 1 lower.
    const float above = (face.LineHeight() * unit - layout.LineHeight()) * 0.5f;
    const float ground = above - face.Ascent() * unit; // of the letters, from the line's top
    // Upright letters stand on whole pixels, where they are sharp. Those behind them are as far away from each.
    const bool isUpright = place.right.y == 0 && place.up.x == 0 && place.right.x > 0 && place.up.y < 0;
    const Vec2 shiftInPixels = glm::round(place.right * shift.x + place.up * shift.y);
    const size_t printed = label.PrintedLetters();
    for (size_t line = 0; line < layout.lines.size(); ++line)
    {
        const Vec2 start = label.LineStart(line) + shift;
        // The count runs through the whole text: with 14 letters printed, a line from 10 to 25
        // stops at 14 and the lines after it draw nothing.
        const size_t end = std::min(layout.lines[line].end, printed);
        for (size_t i = layout.lines[line].begin; i < end; ++i)
        {
            const TextLayout::Letter& letter = layout.letters[i];
            if (letter.character == '\n')
            {
                continue;
            }
            const Vec2 pen = start + Vec2(letter.x, above);
            const Shade shade = shadeOf(letter.color);
            if (isUpright)
            {
                // The shift is taken out before rounding and added as whole pixels. Letters at
                // 10.1 and 20.4 with a shift of 1.3 would otherwise land at 11 and 22, 1 and 2
                // away from their fronts; here both are 1 away.
                const Vec2 at = glm::round(place.At(pen - shift)) + shiftInPixels;
                m_text.Letter(face, letter.character, {at}, Vec2(0), 1, shade, outline);
            }
            else
            {
                // A turned or mirrored label cannot use whole pixels, so the place itself carries
                // the letter.
                m_text.Letter(face, letter.character, place, pen, unit, shade, outline);
            }
            if (letter.underlined)
            {
                // At least one pixel thick, so that it does not vanish in small text. With a line
                // height of 32 it is 2 units and lies from 3 to 5 below the ground; in the
                // outline's pass it grows by the outline.
                const float thickness = std::max(layout.LineHeight() / 16, unit);
                const Rect below{start.x + letter.x, start.y + ground - 2.5f * thickness, letter.width, thickness};
                m_painter.Fill(Shape::Solid, place, Grown(below, static_cast<float>(outline) * unit), shade);
            }
        }
    }
}

} // namespace engine
