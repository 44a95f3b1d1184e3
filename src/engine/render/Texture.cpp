/*
 * Reads image files into surfaces of one pixel format, and keeps a render texture of screen size
 * for sharing. FromImage gives null for bytes that cannot be read and for pictures with a side
 * over 8192. SharedScreen makes its texture on first use, and another one once the window's size
 * has changed and nobody else holds the old one.
 */
#include "engine/render/Texture.h"

#include "engine/App.h"

#include <SDL_image.h>
#include <boost/endian/conversion.hpp>

namespace engine
{

namespace
{
constexpr int32_t LargestSide = 8192; // what every graphics card takes

/// Whether a PNG has all its chunks, up to the last one: the library would look for the rest for ever.
bool IsWholePng(std::string_view bytes)
{
    constexpr size_t SignatureSize = 8;
    constexpr size_t FrameSize = 12; // a chunk's length, name and checksum
    for (size_t chunk = SignatureSize; chunk + FrameSize <= bytes.size();)
    {
        if (bytes.substr(chunk + 4, 4) == "IEND")
        {
            return true;
        }
        const auto* const length = reinterpret_cast<const unsigned char*>(bytes.data() + chunk);
        // The length counts only the chunk's data: 13 bytes of data in the first chunk, at 8, put
        // the next one at 8 + 12 + 13 = 33.
        chunk += FrameSize + boost::endian::load_big_u32(length);
    }
    return false;
}
} // namespace

Texture* Texture::FromImage(std::string_view bytes, std::string name)
{
    if (bytes.starts_with("\x89PNG") && !IsWholePng(bytes))
    {
        return nullptr;
    }
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> read(source ? IMG_Load_RW(source, 1) : nullptr,
                                                                    SDL_FreeSurface);
    if (!read || read->w > LargestSide || read->h > LargestSide)
    {
        return nullptr;
    }
    std::shared_ptr<SDL_Surface> pixels(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0),
                                        SDL_FreeSurface);
    if (!pixels)
    {
        return nullptr;
    }
    auto* texture = new Texture(pixels->w, pixels->h);
    texture->SetName(std::move(name));
    // Asked of the surface as it was read, since the converted one has an alpha channel in any
    // case.
    texture->m_isOpaque = !SDL_ISPIXELFORMAT_ALPHA(read->format->format) && !SDL_HasColorKey(read.get());
    texture->m_pixels = std::move(pixels);
    return texture;
}

RenderTexture* RenderTexture::SharedScreen()
{
    static Ref<RenderTexture> shared;
    const AppSettings& app = App::Settings();
    // The static handle counts as one itself. While somebody else holds the texture it keeps its
    // old size.
    const bool isUsed = shared && shared->HandleCount() > 1;
    if (shared && !isUsed && (shared->Width() != app.width || shared->Height() != app.height))
    {
        shared->DestroyAtOnce(); // the window has another size by now
    }
    if (!shared)
    {
        shared = new RenderTexture(app.width, app.height);
        shared->SetName("SharedScreen");
    }
    return shared.Get();
}

} // namespace engine
