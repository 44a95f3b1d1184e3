#pragma once

#include <SDL_ttf.h>
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine
{

/// One font file at one size and style: the measures of its letters, and their pictures.
class FontFace
{
public:
    /// The same object for the same arguments. An empty name, or a missing file, gives the engine's own font, which
    /// prints Latin and Chinese.
    static const FontFace& Get(const std::string& file, int32_t size, bool bold = false, bool italic = false);
    /// The same letters at another size.
    const FontFace& AtSize(int32_t size) const { return Get(m_file, size, m_bold, m_italic); }

    /// How far a letter moves the next one, without spacing and kerning.
    float Advance(char32_t character) const;
    /// From one line to the next.
    float LineHeight() const { return m_lineHeight; }
    /// From the top of a line to the ground of its letters.
    float Ascent() const { return m_ascent; }

    /// A letter in white, as high as the line; x is where it begins beside the pen. Its outline, which is drawn behind
    /// it, is larger on each side by so many pixels.
    struct Picture
    {
        int32_t x = 0;
        int32_t width = 0;
        int32_t height = 0;
        std::vector<uint8_t> rgba;
    };
    Picture Render(char32_t character, int32_t outline = 0) const;

private:
    FontFace(const std::string& file, int32_t size, bool bold, bool italic);

    const std::string m_file;
    const bool m_bold;
    const bool m_italic;
    std::shared_ptr<TTF_Font> m_font;
    float m_lineHeight;
    float m_ascent;
    mutable std::array<float, 128> m_latin; // widths; below 0: not yet asked for
    mutable std::unordered_map<char32_t, float> m_others;
};

} // namespace engine
