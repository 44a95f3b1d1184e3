#pragma once

#include "engine/render/Painter.h"

#include <string_view>
#include <unordered_map>

namespace engine
{

class FontFace;

/// Draws letters, each of which is printed only once.
class TextPainter
{
public:
    explicit TextPainter(Painter& painter) : m_painter(painter) {}

    /// One letter: x is the pen, y the top of its line, in the place's units; the face has the size that the letter
    /// takes in pixels, `scale` is units per pixel of the face. With an outline, what is drawn behind the letter for a
    /// line of so many pixels around it.
    void Letter(const FontFace& face, char32_t character, const Place& place, Vec2 pen, float scale, const Shade& shade,
                int32_t outline = 0);

    enum class Align
    {
        Left,
        Center,
        Right,
    };
    /// One line of plain text with a dark line around it, in pixels, its middle at a height of `at`.
    void Caption(std::string_view text, Vec2 at, int32_t size, const Color& color, Align align = Align::Center);
    static float WidthOf(std::string_view text, int32_t size);

private:
    struct Key
    {
        const FontFace* face;
        char32_t character;
        int32_t outline;
        bool operator==(const Key&) const = default;
    };
    struct Hash
    {
        size_t operator()(const Key& key) const
        {
            const size_t letter = static_cast<size_t>(key.character) << 16 | static_cast<size_t>(key.outline);
            return std::hash<const void*>()(key.face) ^ (letter * 0x9E3779B97F4A7C15u);
        }
    };
    struct Printed
    {
        Sheet::Part part;
        float x = 0; // beside the pen
    };
    const Printed& Print(const Key& key);

    Painter& m_painter;
    std::unordered_map<Key, Printed, Hash> m_printed;
};

} // namespace engine
