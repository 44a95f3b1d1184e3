#pragma once

#include "engine/render/Atlas.h"
#include "engine/render/Looks.h"
#include "engine/render/Painter.h"
#include "engine/render/TextPainter.h"

#include <functional>
#include <unordered_map>

namespace engine
{

class FontFace;
class FrameSprite;
class Label;
class Material;
class Picture;
class Sprite;
class Texture;
class Widget;

/// Draws widgets, each in its own units.
class WidgetPainter
{
public:
    WidgetPainter(Painter& painter, TextPainter& text) : m_painter(painter), m_text(text) {}
    /// Sprites are told apart by their part of this screen, in their units.
    void SetScreenSize(Vec2 size) { m_screenSize = size; }

    void Draw(const Widget& widget, const Place& place, float alpha);

private:
    struct KeptLook
    {
        Look look;
        std::string name;
        Vec2 size{0};
        int64_t frame = 0;
    };

    void DrawSprite(const Sprite& sprite, const Place& place, const Color& tint);
    /// Only the shown part of the whole; false when the texture has no pixels.
    bool DrawEntry(const Sprite& sprite, const Atlas::Entry& entry, Texture& texture, const Place& place,
                   const Rect& shown, const Color& tint);
    void DrawStandIn(const Look& look, const Place& place, const Rect& area, const Color& tint, bool grey);
    void DrawSign(const Look& look, const Place& place, const Rect& area, const Color& tint);
    void DrawFace(const Color& color, const Place& place, const Rect& area, const std::function<Color(Color)>& tinted);
    void DrawFrameSprite(const FrameSprite& sprite, const Place& place, const Color& tint);
    void DrawPicture(const Picture& picture, const Place& place, const Color& tint);
    void DrawDarkLayer(const Material& material, const Place& place, const Rect& area, const Color& tint);
    void DrawLabel(const Label& label, const Place& place, const Color& tint);
    /// Once over the whole text, or only what lies behind the letters as their outline; colours by their index in the
    /// layout, -1 for the label's own.
    void DrawLetters(const Label& label, const FontFace& face, const Place& place, Vec2 shift, int32_t outline,
                     const std::function<Shade(int32_t color)>& shadeOf);
    /// False when the texture has no pixels.
    bool DrawTexture(Texture& texture, const Rect& source, const Place& place, const Rect& area, const Color& tint,
                     Texture* mask = nullptr);
    const Look& LookFor(const Widget& widget, const std::string& picture);

    Painter& m_painter;
    TextPainter& m_text;
    Vec2 m_screenSize{1138, 640};
    std::unordered_map<uint64_t, KeptLook> m_looks; // by the widget's id
    size_t m_looksToTidy = 1000;                    // above so many, those of gone widgets are forgotten
};

} // namespace engine
