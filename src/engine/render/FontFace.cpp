/*
 * Opens fonts through SDL_ttf and gives the widths, line measures and white pictures of single
 * letters. FontFace::Get hands out one lasting object for each file, size and style; its
 * constructor opens the font, falling back to the engine's own, and reads the line measures.
 * Advance remembers each width it was asked for, while Render draws anew at every call. The bytes
 * of a font file are shared by all its sizes.
 */
#include "engine/render/FontFace.h"

#include "engine/App.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <tuple>

namespace engine
{

namespace
{

/// Letters are read in many small pieces, and every size opens the font anew: from memory, since files are slow at
/// that.
std::shared_ptr<TTF_Font> OpenFile(const std::string& path, int32_t size)
{
    static std::map<std::string, std::shared_ptr<const std::string>> contents;
    std::shared_ptr<const std::string>& content = contents[path];
    // An empty read isn't kept for good: the next opening of the same path tries the file again.
    if (!content || content->empty())
    {
        std::ifstream file(path, std::ios::binary);
        std::ostringstream text;
        text << file.rdbuf();
        content = std::make_shared<std::string>(std::move(text).str());
    }
    SDL_RWops* const source = SDL_RWFromConstMem(content->data(), static_cast<int>(content->size()));
    // The 1 hands the source over to SDL_ttf, which closes it with the font, or at once when
    // opening fails.
    TTF_Font* const font = source ? TTF_OpenFontRW(source, 1, size) : nullptr;
    // The deleter holds the contents too: SDL_ttf reads from these bytes as long as the font is
    // open, so they must outlive it.
    return font ? std::shared_ptr<TTF_Font>(font, [content](TTF_Font* each) { TTF_CloseFont(each); }) : nullptr;
}

std::shared_ptr<TTF_Font> Open(const std::string& file, int32_t size)
{
    if (!TTF_WasInit())
    {
        TTF_Init();
    }
    if (!file.empty())
    {
        const std::filesystem::path path = App::Settings().packagedContent / file;
        if (auto font = IsSafePath(file) ? OpenFile(path, size) : nullptr)
        {
            return font;
        }
        static std::set<std::string> reported; // a font is opened once for every size
        if (reported.insert(file).second)
        {
            Log::Error("Font {} is missing or broken", file);
        }
    }
    auto font = OpenFile(ENGINE_FONT, size);
    if (!font)
    {
        Log::Error("The engine's own font cannot be opened: {}", TTF_GetError());
    }
    return font;
}

} // namespace

const FontFace& FontFace::Get(const std::string& file, int32_t size, bool bold, bool italic)
{
    using Key = std::tuple<std::string, int32_t, bool, bool>;
    static std::map<Key, std::unique_ptr<FontFace>, std::less<>> faces;
    // Clamped before the key is made, so that sizes 0 and -5 share the face of size 1.
    size = std::clamp(size, 1, 500);
    // A tuple of references: with std::less<> a face is found without copying the file name.
    const auto key = std::tie(file, size, bold, italic);
    const auto found = faces.find(key);
    if (found != faces.end())
    {
        return *found->second;
    }
    return *faces.emplace(key, new FontFace(file, size, bold, italic)).first->second;
}

// Without a font the line is as high as the size. m_ascent is set from m_lineHeight, which must
// therefore stay declared before it.
FontFace::FontFace(const std::string& file, int32_t size, bool bold, bool italic)
    : m_file(file), m_bold(bold), m_italic(italic), m_font(Open(file, size)), m_lineHeight(static_cast<float>(size)),
      m_ascent(m_lineHeight)
{
    m_latin.fill(-1);
    if (m_font)
    {
        TTF_SetFontStyle(m_font.get(), (bold ? TTF_STYLE_BOLD : 0) | (italic ? TTF_STYLE_ITALIC : 0));
        TTF_SetFontHinting(m_font.get(), TTF_HINTING_LIGHT);
        m_lineHeight = static_cast<float>(TTF_FontHeight(m_font.get()));
        m_ascent = static_cast<float>(TTF_FontAscent(m_font.get()));
    }
}

float FontFace::Advance(char32_t character) const
{
    // A reference into the table, so that the width set below is remembered. A letter that can't
    // be measured gets 0 and isn't asked for again.
    float& width =
        character < m_latin.size() ? m_latin[character] : m_others.try_emplace(character, -1.0f).first->second;
    if (width < 0)
    {
        int advance = 0;
        if (m_font)
        {
            TTF_GlyphMetrics32(m_font.get(), character, nullptr, nullptr, nullptr, nullptr, &advance);
        }
        width = static_cast<float>(advance);
    }
    return width;
}

FontFace::Picture FontFace::Render(char32_t character, int32_t outline) const
{
    Picture picture;
    if (m_font)
    {
        TTF_SetFontOutline(m_font.get(), outline); // all measures stay the letter's own
    }
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> drawn(
        m_font ? TTF_RenderGlyph32_Blended(m_font.get(), character, {255, 255, 255, 255}) : nullptr, SDL_FreeSurface);
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> pixels(
        drawn ? SDL_ConvertSurfaceFormat(drawn.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!pixels)
    {
        return picture;
    }
    int left = 0;
    TTF_GlyphMetrics32(m_font.get(), character, &left, nullptr, nullptr, nullptr, nullptr);
    // Only a letter that reaches left of the pen moves its picture: a bearing of -2 with an
    // outline of 1 gives -3, a bearing of 3 gives -1.
    picture.x = std::min(left, 0) - outline;
    picture.width = pixels->w;
    picture.height = pixels->h;
    for (int32_t y = 0; y < pixels->h; ++y)
    {
        // Rows may be padded: the pitch leads from one to the next, but only four bytes for each
        // pixel are taken.
        const auto* row = static_cast<const uint8_t*>(pixels->pixels) + y * pixels->pitch;
        picture.rgba.insert(picture.rgba.end(), row, row + pixels->w * 4);
    }
    return picture;
}

} // namespace engine
