/*
 * Draws letters from pictures that are rendered once and kept on the painter's sheet. Letter gets
 * its picture from Print and stretches it at the pen; Caption does so for a whole string, in two
 * passes. The map of printed letters and the sheet belong together: when the sheet is full both
 * are emptied, and letters are rendered again as they are asked for.
 */
#include "engine/render/TextPainter.h"

#include "engine/render/FontFace.h"

#include <algorithm>
#include <boost/locale/utf.hpp>
#include <cmath>

namespace engine
{

namespace
{

/// Calls for every character; what is no UTF-8 is passed over.
template <class F>
void ForEachCharacter(std::string_view text, F visit)
{
    using Utf8 = boost::locale::utf::utf_traits<char>;
    // Decoding moves `at` on even over broken bytes, so the loop comes to its end.
    for (const char* at = text.data(); at != text.data() + text.size();)
    {
        const boost::locale::utf::code_point character = Utf8::decode(at, text.data() + text.size());
        if (boost::locale::utf::is_valid_codepoint(character))
        {
            visit(static_cast<char32_t>(character));
        }
    }
}

} // namespace

const TextPainter::Printed& TextPainter::Print(const Key& key)
{
    if (const auto found = m_printed.find(key); found != m_printed.end())
    {
        return found->second;
    }
    const FontFace::Picture picture = key.face->Render(key.character, key.outline);
    Printed printed;
    printed.x = static_cast<float>(picture.x);
    if (picture.width > 0)
    {
        std::optional<Sheet::Part> part = m_painter.sheet.Add(picture.width, picture.height, picture.rgba.data());
        if (!part)
        {
            // The map must go with the sheet's contents, or its entries would show whatever is
            // written to their places next.
            m_painter.sheet.Empty();
            m_printed.clear();
            part = m_painter.sheet.Add(picture.width, picture.height, picture.rgba.data());
        }
        // A picture too large even for the emptied sheet is kept as a part of size zero, which
        // Letter skips.
        printed.part = part.value_or(Sheet::Part());
    }
    return m_printed[key] = printed;
}

void TextPainter::Letter(const FontFace& face, char32_t character, const Place& place, Vec2 pen, float scale,
                         const Shade& shade, int32_t outline)
{
    const Printed& printed = Print({&face, character, outline});
    const Vec2 size = printed.part.size * scale;
    if (size.x > 0)
    {
        // The picture hangs down from the pen's height; with an outline it starts that many pixels
        // higher.
        const float bottom = pen.y + static_cast<float>(outline) * scale - size.y;
        m_painter.Stretch(printed.part, place, {pen.x + printed.x * scale, bottom, size.x, size.y}, shade);
    }
}

float TextPainter::WidthOf(std::string_view text, int32_t size)
{
    const FontFace& face = FontFace::Get("", size);
    float width = 0;
    ForEachCharacter(text, [&](char32_t character) { width += face.Advance(character); });
    return width;
}

void TextPainter::Caption(std::string_view text, Vec2 at, int32_t size, const Color& color, Align align)
{
    const FontFace& face = FontFace::Get("", size);
    const float width = align == Align::Left ? 0 : WidthOf(text, size);
    at.x -= align == Align::Center ? width * 0.5f : width;
    at.y -= face.LineHeight() * 0.5f;
    // Letters are sharp on whole pixels only.
    const Place place{{std::round(at.x), std::round(at.y)}};
    const Color dark{0, 0, 0, 0.7f * color.a}; // round them, for any ground
    // The dark pass covers the whole text before the bright one begins, so no letter's outline
    // lies over its neighbour. At size 20 the outline is 20 / 18 + 1 = 2 pixels.
    for (const auto& [outline, tint] : {std::pair(size / 18 + 1, dark), std::pair(0, color)})
    {
        Vec2 pen(0);
        ForEachCharacter(text,
                         [&](char32_t character)
                         {
                             Letter(face, character, place, pen, 1, tint, outline);
                             pen.x += face.Advance(character);
                         });
    }
}

} // namespace engine
