#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/render/DrawList.h"

#include <array>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <tuple>

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

namespace engine
{

class RenderTexture;
class Texture;

/// Where pictures come into being: a window, or only memory, and textures that cameras draw into. What is drawn is
/// gathered first; of a whole frame only the part is drawn that differs from the last one, and what stands still behind
/// those who move is drawn once.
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

    /// See DrawList.
    DrawList::Room Add(SDL_Texture* texture, size_t vertices, size_t indices, Blend blend = Blend::Normal);
    /// Corners in the order of a walk around.
    void AddQuad(SDL_Texture* texture, const std::array<Vertex, 4>& corners, Blend blend = Blend::Normal);
    /// Called before anything is drawn, for pictures that are painted late.
    void SetPreparation(std::function<void()> prepare) { m_prepare = std::move(prepare); }
    /// Draws what is still waiting: before a texture changes that it uses, or when someone needs the pixels.
    void Flush();

    /// Between these calls the whole screen is drawn anew.
    void BeginFrame();
    void EndFrame();
    /// Shows the screen's picture in the window.
    void Present();
    /// The pixels of the screen.
    std::shared_ptr<SDL_Surface> Read();
    static bool SavePng(SDL_Surface& pixels, const std::filesystem::path& file);

private:
    using CacheKey = std::tuple<uint64_t, uint64_t, Variant>; // texture, mask, look

    SDL_Texture* MakeTarget(int32_t width, int32_t height);
    SDL_Texture* TargetOf(RenderTexture& texture);
    SDL_Texture* GreyCopy(RenderTexture& texture);
    std::shared_ptr<SDL_Surface> ReadTarget(SDL_Texture* target, Vec2 size);
    void ForgetDeadTextures();
    /// What was drawn before says nothing about the next frame.
    void ForgetLastFrame();
    /// On the screen only inside an area. These batches, or all from the first one.
    void Submit(const Rect& onScreen, size_t first = 0);
    void Draw(const DrawList::Batch& batch, SDL_Texture* target, const std::optional<Rect>& clip);
    /// Decides which batches at the beginning are kept as a picture, and draws that.
    void KeepBackground();

    const bool m_isShown;
    SDL_Window* m_window = nullptr;
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> m_ground; // what the software renderer stands on
    SDL_Renderer* m_renderer = nullptr;
    bool m_isSoftware = false;
    SDL_Texture* m_screen = nullptr;
    Vec2 m_screenSize{0};
    Vec2 m_targetSize{0};
    std::map<CacheKey, SDL_Texture*> m_textures; // no handles: the memory sweep counts those

    std::function<void()> m_prepare;
    DrawList::State m_state; // of what is added next
    DrawList m_list;
    DrawList m_lastFrame;
    bool m_hasLastFrame = false;
    SDL_Texture* m_background = nullptr; // the screen with only the first batches, which come again in each frame
    size_t m_backgroundBatches = 0;      // 0: there is none
    size_t m_stillBatches = 0;           // that have been the same for some frames
    int32_t m_stillFrames = 0;
    std::shared_ptr<SDL_Surface> m_read; // the screen as it is; none when it was drawn on since
};

} // namespace engine
