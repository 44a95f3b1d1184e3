#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <tuple>
#include <vector>

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

namespace engine
{

class RenderTexture;
class Texture;

/// A corner of a triangle: pixels from the target's upper left corner, colour 0 to 255, place in the texture 0 to 1.
struct Vertex
{
    Vec2 position{0};
    std::array<uint8_t, 4> color{255, 255, 255, 255};
    Vec2 uv{0};
};

enum class Blend : uint8_t
{
    Normal,
    Additive,
    Replace,
};

/// Where pictures come into being: a window, or only memory, and textures that cameras draw into. It gathers
/// triangles, so that a whole screen takes few calls.
class Canvas
{
public:
    /// Without a window it draws by OpenGL into memory, or in software where there is none. Throws
    /// std::runtime_error when the machine offers neither.
    Canvas(int32_t width, int32_t height, bool window, const std::string& title);
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    SDL_Window* Window() const { return m_window; }
    void SetScreenSize(int32_t width, int32_t height);
    std::string RendererName() const;

    /// What is drawn next goes there; none: the screen.
    void SetTarget(RenderTexture* target);
    Vec2 TargetSize() const { return m_targetSize; }
    /// Nothing outside is touched; none: the whole target.
    void SetClip(const std::optional<Rect>& clip);
    void Clear(const Color& color);

    /// A texture of one's own, which lives as long as the canvas.
    SDL_Texture* MakeTexture(int32_t width, int32_t height);
    /// Pixels row by row from the top, four bytes each. Triangles that are still waiting get the new ones too.
    void UpdateTexture(SDL_Texture& texture, int32_t x, int32_t y, int32_t width, int32_t height, const void* rgba);

    enum class Variant : uint8_t
    {
        Plain,
        Grey,
        Inverted, // transparent where the texture is opaque
    };
    /// What an asset looks like here, cut by the alpha of a mask that is stretched over it. None for a texture
    /// without pixels. Render textures have no masks.
    SDL_Texture* Of(Texture& texture, Variant variant = Variant::Plain, Texture* mask = nullptr);
    /// What the screen shows by now.
    SDL_Texture* Screen() const { return m_screen; }

    /// Room for `count` corners and their triangles, to be filled at once: three indices a triangle, from 0.
    struct Room
    {
        std::span<Vertex> vertices;
        std::span<int32_t> indices;
        int32_t first; // index of the first corner
    };
    Room Add(SDL_Texture* texture, size_t vertices, size_t indices, Blend blend = Blend::Normal);
    /// Corners in the order of a walk around.
    void AddQuad(SDL_Texture* texture, const std::array<Vertex, 4>& corners, Blend blend = Blend::Normal);

    /// Draws what is still waiting.
    void Flush();

    /// Shows the screen's picture in the window.
    void Present();
    /// The pixels of the screen.
    std::shared_ptr<SDL_Surface> Read();
    static bool SavePng(SDL_Surface& pixels, const std::filesystem::path& file);

private:
    struct Cached
    {
        Ref<Texture> source;
        SDL_Texture* texture;
    };
    using CacheKey = std::tuple<uint64_t, uint64_t, Variant>; // texture, mask, look

    SDL_Texture* MakeTarget(int32_t width, int32_t height);
    SDL_Texture* TargetOf(RenderTexture& texture);
    SDL_Texture* GreyCopy(RenderTexture& texture);
    std::shared_ptr<SDL_Surface> ReadTarget(SDL_Texture* target, Vec2 size);
    void UseTarget();
    void ForgetDeadTextures();

    const bool m_isShown;
    SDL_Window* m_window = nullptr;
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> m_ground; // what the software renderer stands on
    SDL_Renderer* m_renderer = nullptr;
    SDL_Texture* m_screen = nullptr;
    Vec2 m_screenSize{0};
    SDL_Texture* m_target = nullptr;
    Vec2 m_targetSize{0};
    std::optional<Rect> m_clip;
    std::map<CacheKey, Cached> m_textures;

    SDL_Texture* m_batchTexture = nullptr;
    Blend m_batchBlend = Blend::Normal;
    std::vector<Vertex> m_vertices;
    std::vector<int32_t> m_indices;
};

} // namespace engine
