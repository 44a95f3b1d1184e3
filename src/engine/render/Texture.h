#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

struct SDL_Surface;

namespace engine
{

/// A picture. An empty one has a size but draws nothing.
class Texture : public Asset
{
public:
    static constexpr std::string_view Kind = "Texture";
    Texture(int32_t width, int32_t height) : m_width(width), m_height(height) {}
    int32_t Width() const { return m_width; }
    int32_t Height() const { return m_height; }
    /// From a PNG or JPEG file's bytes; none when they are not a picture.
    static Texture* FromImage(std::string_view bytes, std::string name);

    /// Nothing shines through: its file knows no transparency.
    bool IsOpaque() const { return m_isOpaque; }
    /// The picture as it was read; none for an empty texture.
    SDL_Surface* Pixels() const { return m_pixels.get(); }

protected:
    int32_t m_width;
    int32_t m_height;
    bool m_isOpaque = false;
    std::shared_ptr<SDL_Surface> m_pixels;
};

class CubeMap : public Texture
{
public:
    static constexpr std::string_view Kind = "CubeMap";
    explicit CubeMap(int32_t size) : Texture(size, size) {}
};

/// A picture that cameras draw into.
class RenderTexture : public Texture
{
public:
    static constexpr std::string_view Kind = "RenderTexture";
    RenderTexture(int32_t width, int32_t height, int32_t depthBits = 24) : Texture(width, height), depthBits(depthBits)
    {
    }
    int32_t depthBits;
    bool isPowerOfTwo = false;
    bool isNotSaved = false;
    /// The one of screen size that views with a 3D model share.
    static RenderTexture* SharedScreen();
};

/// A picture for the frame-by-frame widget.
class Sprite2D : public Asset
{
public:
    static constexpr std::string_view Kind = "Sprite2D";
    Ref<Texture> texture;
    Rect area; // in pixels; empty: all of it
};

} // namespace engine
