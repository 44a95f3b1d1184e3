/*
 * Gathers triangles as batches in a list and hands them to SDL later, in the order they came.
 * SetTarget and SetClip fill the state that the next Add gives to its batch; Flush or EndFrame
 * passes the batches through Submit to Draw. Flush draws all that waits and gives up the
 * comparison with the last frame, while EndFrame draws only where the list differs from that
 * frame, over a kept background if there is one. Textures made from assets are cached by instance
 * id and dropped in BeginFrame once the asset is gone.
 */
#include "engine/render/Canvas.h"

#include "engine/base/Log.h"
#include "engine/render/SmallTriangles.h"
#include "engine/render/Texture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <glm/common.hpp>
#include <malloc.h>
#include <stdexcept>
#include <utility>

namespace engine
{

namespace
{

using SurfacePtr = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

// Draw hands these vertices to SDL by a mere cast, which works only while both structs have the
// same layout.
static_assert(sizeof(Vertex) == sizeof(SDL_Vertex) && offsetof(Vertex, uv) == offsetof(SDL_Vertex, tex_coord));

uint8_t ToByte(float share)
{
    return static_cast<uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255.0f + 0.5f);
}

/// Pictures come and go with each frame. Given back to the system, their memory would cost over a thousand page faults.
void KeepFreedMemory()
{
    mallopt(M_MMAP_THRESHOLD, 16 << 20);
    mallopt(M_TRIM_THRESHOLD, 64 << 20);
}

SurfacePtr CopyOf(SDL_Surface& surface)
{
    return {SDL_DuplicateSurface(&surface), SDL_FreeSurface};
}

// The weights add up to 256, so the shift by 8 divides by their sum and white stays at 255. Takes
// four bytes a pixel with alpha last, and finds rows by the pitch, as they may be padded.
void TurnGrey(SDL_Surface& surface)
{
    for (int32_t y = 0; y < surface.h; ++y)
    {
        uint8_t* pixel = static_cast<uint8_t*>(surface.pixels) + y * surface.pitch;
        for (int32_t x = 0; x < surface.w; ++x, pixel += 4)
        {
            const auto grey = static_cast<uint8_t>((pixel[0] * 77 + pixel[1] * 151 + pixel[2] * 28) >> 8);
            std::fill(pixel, pixel + 3, grey);
        }
    }
}

void InvertAlpha(SDL_Surface& surface)
{
    for (int32_t y = 0; y < surface.h; ++y)
    {
        uint8_t* pixel = static_cast<uint8_t*>(surface.pixels) + y * surface.pitch;
        for (int32_t x = 0; x < surface.w; ++x, pixel += 4)
        {
            pixel[3] = static_cast<uint8_t>(255 - pixel[3]);
        }
    }
}

void CutBy(SDL_Surface& surface, const SDL_Surface& mask)
{
    for (int32_t y = 0; y < surface.h; ++y)
    {
        uint8_t* pixel = static_cast<uint8_t*>(surface.pixels) + y * surface.pitch;
        // The division comes before the pitch, so it gives a whole row of the mask: row 99 of 100
        // falls on 99 * 50 / 100 = 49 in a mask of 50 rows.
        const uint8_t* row = static_cast<const uint8_t*>(mask.pixels) + y * mask.h / surface.h * mask.pitch;
        for (int32_t x = 0; x < surface.w; ++x, pixel += 4)
        {
            pixel[3] = static_cast<uint8_t>(pixel[3] * row[x * mask.w / surface.w * 4 + 3] / 255);
        }
    }
}

SDL_BlendMode ModeOf(Blend blend)
{
    switch (blend)
    {
    case Blend::Additive:
        return SDL_BLENDMODE_ADD;
    case Blend::Premultiplied:
        return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                          SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                          SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    case Blend::Replace:
        return SDL_BLENDMODE_NONE;
    default:
        return SDL_BLENDMODE_BLEND;
    }
}

} // namespace

Canvas::Canvas(int32_t width, int32_t height, bool window, const std::string& title)
    : m_isShown(window), m_ground(nullptr, SDL_FreeSurface)
{
    KeepFreedMemory();
    // SDL reads these hints when it starts video or creates a renderer or a texture, so they are
    // set before all of that.
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    if (!window)
    {
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // nobody reads events, so signals end the process themselves
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2,opengl");
    }
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0)
    {
        m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                    window ? SDL_WINDOW_RESIZABLE : SDL_WINDOW_HIDDEN);
        m_renderer = m_window ? SDL_CreateRenderer(m_window, -1, SDL_RENDERER_TARGETTEXTURE) : nullptr;
    }
    if (!m_renderer && !window)
    {
        // A software renderer needs a surface, but one pixel is enough, since the drawing goes
        // into target textures. The surface must outlive the renderer.
        m_ground.reset(SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGBA32));
        m_renderer = SDL_CreateSoftwareRenderer(m_ground.get());
    }
    if (!m_renderer)
    {
        throw std::runtime_error(std::string("No way to draw here: ") + SDL_GetError());
    }
    // Asked by name, because SDL may pick its software renderer for a window too.
    m_isSoftware = RendererName() == "software";
    SetScreenSize(width, height);
}

Canvas::~Canvas()
{
    SDL_SetRenderTarget(m_renderer, nullptr); // or SDL leaves some memory behind
    SDL_DestroyRenderer(m_renderer);          // and all its textures
    if (m_window)
    {
        SDL_DestroyWindow(m_window);
    }
    if (SDL_WasInit(SDL_INIT_VIDEO))
    {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
}

std::string Canvas::RendererName() const
{
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(m_renderer, &info);
    return info.name ? info.name : "";
}

void Canvas::SetScreenSize(int32_t width, int32_t height)
{
    const Vec2 size(std::max(width, 1), std::max(height, 1));
    if (size == m_screenSize)
    {
        return;
    }
    // Waiting batches still point at the old screen, so they are drawn before it is destroyed. The
    // last frame holds the same pointer and is forgotten with it; SetTarget at the end puts the
    // new screen into the state.
    Flush();
    ForgetLastFrame();
    m_read.reset();
    for (SDL_Texture* texture : {m_screen, m_background})
    {
        if (texture)
        {
            SDL_DestroyTexture(texture);
        }
    }
    m_screenSize = size;
    m_screen = MakeTarget(width, height);
    m_background = MakeTarget(width, height);
    SetTarget(nullptr);
}

SDL_Texture* Canvas::MakeTarget(int32_t width, int32_t height)
{
    SDL_Texture* texture =
        SDL_CreateTexture(m_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!texture)
    {
        throw std::runtime_error(std::string("No room for a picture: ") + SDL_GetError());
    }
    SDL_SetRenderTarget(m_renderer, texture);
    SDL_RenderSetClipRect(m_renderer, nullptr);
    SDL_SetRenderDrawColor(m_renderer, 0, 0, 0, 0);
    SDL_RenderClear(m_renderer);
    return texture;
}

SDL_Texture* Canvas::TargetOf(RenderTexture& texture)
{
    // Makes an empty slot, filled when the texture is first a target; until then Of has no picture
    // for it. If MakeTarget throws, the slot stays null and the next call tries again.
    SDL_Texture*& cached = m_textures[{texture.InstanceId(), 0, Variant::Plain}];
    if (!cached)
    {
        cached = MakeTarget(texture.Width(), texture.Height());
    }
    return cached;
}

void Canvas::SetTarget(RenderTexture* target)
{
    // Replaces the whole state, so an earlier clip ends here: set the target first and the clip
    // after it.
    m_state = {target ? TargetOf(*target) : m_screen};
    m_targetSize = target ? Vec2(target->Width(), target->Height()) : m_screenSize;
}

void Canvas::SetClip(const std::optional<Rect>& clip)
{
    m_state.clip.reset();
    if (clip)
    {
        // Rounds both edges, not the width, so that neighbours meet: x 10.4 and width 10.2 give 10
        // to 21, and a clip that begins at 20.6 begins at 21 as well.
        const Vec2 from = glm::round(Vec2(clip->x, clip->y));
        const Vec2 to = glm::round(Vec2(clip->x + clip->width, clip->y + clip->height));
        m_state.clip = {from.x, from.y, to.x - from.x, to.y - from.y};
    }
}

void Canvas::Clear(const Color& color)
{
    const std::array<uint8_t, 4> bytes{ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)};
    const Vec2 size = m_targetSize;
    // Waits in the list like other quads, so it keeps its place in the order and obeys the clip.
    AddQuad(nullptr,
            {Vertex{{0, 0}, bytes}, Vertex{{size.x, 0}, bytes}, Vertex{size, bytes}, Vertex{{0, size.y}, bytes}},
            Blend::Replace);
}

SDL_Texture* Canvas::MakeTexture(int32_t width, int32_t height)
{
    return SDL_CreateTexture(m_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
}

void Canvas::UpdateTexture(SDL_Texture& texture, int32_t x, int32_t y, int32_t width, int32_t height, const void* rgba)
{
    const SDL_Rect area{x, y, width, height};
    SDL_UpdateTexture(&texture, &area, rgba, width * 4);
}

SDL_Texture* Canvas::Of(Texture& texture, Variant variant, Texture* mask)
{
    if (auto* drawn = dynamic_cast<RenderTexture*>(&texture))
    {
        if (variant == Variant::Grey)
        {
            return GreyCopy(*drawn);
        }
        const auto found = m_textures.find({texture.InstanceId(), 0, Variant::Plain});
        return found == m_textures.end() ? nullptr : found->second;
    }
    SDL_Surface* pixels = texture.Pixels();
    if (!pixels)
    {
        return nullptr;
    }
    const SDL_Surface* cut = mask ? mask->Pixels() : nullptr;
    // A mask without pixels counts as none, with id 0 in the key. If the texture cannot be
    // created, the slot stays null and the next call tries again.
    SDL_Texture*& cached = m_textures[{texture.InstanceId(), cut ? mask->InstanceId() : 0, variant}];
    if (cached)
    {
        return cached;
    }
    SurfacePtr changed(nullptr, SDL_FreeSurface);
    if (cut || variant != Variant::Plain)
    {
        // Works on a copy, since the asset's own pixels serve the other variants. Inverting comes
        // before cutting: alpha 0 becomes 255 and a mask of 0 takes it back to 0, while the other
        // order would leave 255 outside the mask.
        changed = CopyOf(*pixels);
        pixels = changed.get();
        if (variant == Variant::Grey)
        {
            TurnGrey(*pixels);
        }
        if (variant == Variant::Inverted)
        {
            InvertAlpha(*pixels);
        }
        if (cut)
        {
            CutBy(*pixels, *cut);
        }
    }
    cached = SDL_CreateTextureFromSurface(m_renderer, pixels);
    return cached;
}

SDL_Texture* Canvas::GreyCopy(RenderTexture& texture)
{
    const auto source = m_textures.find({texture.InstanceId(), 0, Variant::Plain});
    const Vec2 size(texture.Width(), texture.Height());
    // ReadTarget flushes first. So triangles waiting for the source are in it, and those that use
    // the older grey copy are drawn before it is updated below. The copy is filled anew at each
    // call, since the target may have changed.
    const auto pixels = source == m_textures.end() ? nullptr : ReadTarget(source->second, size);
    if (!pixels)
    {
        return nullptr;
    }
    TurnGrey(*pixels);
    SDL_Texture*& cached = m_textures[{texture.InstanceId(), 0, Variant::Grey}];
    if (!cached)
    {
        cached = MakeTexture(texture.Width(), texture.Height());
    }
    SDL_UpdateTexture(cached, nullptr, pixels->pixels, pixels->pitch);
    return cached;
}

void Canvas::ForgetDeadTextures()
{
    const auto isDead = [this](const auto& entry)
    {
        const auto& [texture, mask, variant] = entry.first;
        if (Asset::IsLive(texture) && (mask == 0 || Asset::IsLive(mask)))
        {
            return false;
        }
        SDL_DestroyTexture(entry.second);
        ForgetLastFrame(); // a new one may get its address
        return true;
    };
    std::erase_if(m_textures, isDead);
}

void Canvas::ForgetLastFrame()
{
    // m_stillFrames needs no reset: KeepBackground starts it again whenever m_stillBatches is 0.
    m_lastFrame.Clear();
    m_hasLastFrame = false;
    m_backgroundBatches = m_stillBatches = 0;
}

// --- drawing

DrawList::Room Canvas::Add(SDL_Texture* texture, size_t vertices, size_t indices, Blend blend)
{
    m_state.texture = texture;
    m_state.blend = blend;
    return m_list.Add(m_state, vertices, indices);
}

void Canvas::AddQuad(SDL_Texture* texture, const std::array<Vertex, 4>& corners, Blend blend)
{
    const DrawList::Room room = Add(texture, 4, 6, blend);
    std::copy(corners.begin(), corners.end(), room.vertices.begin());
    const int32_t indices[] = {0, 1, 2, 0, 2, 3};
    // Indices are shifted to where the corners landed: with room.first 8 the quad gets 8, 9, 10,
    // 8, 10, 11.
    std::transform(std::begin(indices), std::end(indices), room.indices.begin(),
                   [&](int32_t index) { return room.first + index; });
}

void Canvas::Flush()
{
    if (m_list.BatchCount() > 0)
    {
        // Draws every batch without the background. Afterwards the list no longer holds the full
        // frame, so a comparison with the last one would mislead.
        Submit({0, 0, m_screenSize.x, m_screenSize.y});
        m_list.Clear();
        ForgetLastFrame();
    }
}

void Canvas::BeginFrame()
{
    // Comes first, as waiting batches may use a texture that is about to be destroyed.
    Flush();
    ForgetDeadTextures();
    SetTarget(nullptr);
}

void Canvas::EndFrame()
{
    const Rect all{0, 0, m_screenSize.x, m_screenSize.y};
    const Rect changed = m_hasLastFrame ? m_list.DifferenceOn(m_screen, m_screenSize, m_lastFrame) : all;
    if (changed.width > 0)
    {
        // Must run while m_lastFrame is still the previous frame, and before Submit, which starts
        // behind the batches kept here. Frames without a change skip it, so they do not add to
        // m_stillFrames.
        KeepBackground();
        Submit(changed, m_backgroundBatches);
    }
    std::swap(m_lastFrame, m_list);
    m_list.Clear();
    m_hasLastFrame = true;
}

void Canvas::KeepBackground()
{
    constexpr int32_t Patience = 6;     // frames
    constexpr size_t FewestBatches = 4; // while a camera moves, only what clears the screen stays: a copy costs more
    // With 10 equal batches at the beginning of each frame, the first such frame stores 10 in
    // m_stillBatches and the next six count m_stillFrames up to 6; then the 10 are drawn into
    // m_background. Should only 7 match later, a background of 10 is dropped and the count starts
    // again with 7. With 3, same is 0.
    const size_t common = m_hasLastFrame ? m_list.CommonBeginning(m_screen, m_lastFrame) : 0;
    const size_t same = common < FewestBatches ? 0 : common;
    m_backgroundBatches = same < m_backgroundBatches ? 0 : m_backgroundBatches;
    m_stillFrames = same < m_stillBatches || m_stillBatches == 0 ? 0 : m_stillFrames + 1;
    m_stillBatches = m_stillFrames == 0 ? same : m_stillBatches;
    if (m_stillFrames < Patience)
    {
        return;
    }
    const size_t still = std::exchange(m_stillBatches, 0); // perhaps there are more from now on
    if (still <= m_backgroundBatches)
    {
        return;
    }
    // Drawn from the first batch and not limited to the changed area, since later frames may copy
    // any part of this picture.
    for (m_backgroundBatches = 0; m_backgroundBatches < still; ++m_backgroundBatches)
    {
        const DrawList::Batch batch = m_list.GetBatch(m_backgroundBatches);
        Draw(batch, m_background, batch.state.clip);
    }
}

void Canvas::Submit(const Rect& onScreen, size_t first)
{
    if (m_prepare)
    {
        m_prepare();
    }
    if (first > 0)
    {
        const SDL_Rect area{static_cast<int>(onScreen.x), static_cast<int>(onScreen.y),
                            static_cast<int>(onScreen.width), static_cast<int>(onScreen.height)};
        // Lays the background over the area in place of the batches before the first one. Blending
        // is off, so that old pixels do not show through.
        SDL_SetRenderTarget(m_renderer, m_screen);
        SDL_RenderSetClipRect(m_renderer, nullptr);
        SDL_SetTextureBlendMode(m_background, SDL_BLENDMODE_NONE);
        SDL_RenderCopy(m_renderer, m_background, &area, &area);
        m_read.reset();
    }
    for (size_t i = first; i < m_list.BatchCount(); ++i)
    {
        const DrawList::Batch batch = m_list.GetBatch(i);
        std::optional<Rect> clip = batch.state.clip;
        if (batch.state.target == m_screen)
        {
            // Outside the area the screen keeps the pixels it has. Batches for other targets are
            // held back only by their own clip.
            clip = clip ? Overlap(*clip, onScreen) : onScreen;
            m_read.reset();
        }
        Draw(batch, batch.state.target, clip);
    }
}

void Canvas::Draw(const DrawList::Batch& batch, SDL_Texture* target, const std::optional<Rect>& clip)
{
    if (clip && (clip->width < 1 || clip->height < 1))
    {
        return;
    }
    const SDL_Rect area = clip ? SDL_Rect{static_cast<int>(clip->x), static_cast<int>(clip->y),
                                          static_cast<int>(clip->width), static_cast<int>(clip->height)}
                               : SDL_Rect{};
    // Switching the target resets SDL's clip, so the clip is set second.
    SDL_SetRenderTarget(m_renderer, target);
    SDL_RenderSetClipRect(m_renderer, clip ? &area : nullptr);
    const SDL_BlendMode mode = ModeOf(batch.state.blend);
    // Without a texture SDL takes the blend mode from the renderer, otherwise from the texture.
    // One texture may come with different blends, so the mode is set for each batch.
    if (!batch.state.texture)
    {
        SDL_SetRenderDrawBlendMode(m_renderer, mode);
    }
    else if (SDL_SetTextureBlendMode(batch.state.texture, mode) != 0) // the software renderer knows only some
    {
        SDL_SetTextureBlendMode(batch.state.texture, SDL_BLENDMODE_BLEND);
    }
    std::span<const Vertex> vertices = batch.vertices;
    std::span<const int32_t> indices = batch.indices;
    // Declared out here because the spans point into it and must last until SDL has drawn them.
    std::optional<SmallTriangles> small;
    if (m_isSoftware && batch.state.texture)
    {
        small.emplace(batch);
        vertices = small->Vertices();
        indices = small->Indices();
    }
    SDL_RenderGeometry(m_renderer, batch.state.texture, reinterpret_cast<const SDL_Vertex*>(vertices.data()),
                       static_cast<int>(vertices.size()), indices.data(), static_cast<int>(indices.size()));
}

void Canvas::Present()
{
    if (m_isShown)
    {
        SDL_SetRenderTarget(m_renderer, nullptr);
        SDL_SetTextureBlendMode(m_screen, SDL_BLENDMODE_NONE);
        SDL_RenderCopy(m_renderer, m_screen, nullptr, nullptr);
        SDL_RenderPresent(m_renderer);
    }
}

std::shared_ptr<SDL_Surface> Canvas::Read()
{
    // May draw on the screen and so drop m_read, hence it comes before the check. Callers share
    // one picture until the screen is drawn on again, so they should not paint in it.
    Flush();
    if (!m_read)
    {
        m_read = ReadTarget(m_screen, m_screenSize);
    }
    return m_read;
}

std::shared_ptr<SDL_Surface> Canvas::ReadTarget(SDL_Texture* target, Vec2 size)
{
    Flush();
    SDL_SetRenderTarget(m_renderer, target);
    std::shared_ptr<SDL_Surface> pixels(SDL_CreateRGBSurfaceWithFormat(0, static_cast<int>(size.x),
                                                                       static_cast<int>(size.y), 32,
                                                                       SDL_PIXELFORMAT_RGBA32),
                                        SDL_FreeSurface);
    // SDL answers 0 on success. After a failure the result is null, and Read tries again at its
    // next call.
    if (!pixels || SDL_RenderReadPixels(m_renderer, nullptr, pixels->format->format, pixels->pixels, pixels->pitch))
    {
        Log::Error("Cannot read the picture back: {}", SDL_GetError());
        pixels.reset();
    }
    return pixels;
}

bool Canvas::SavePng(SDL_Surface& pixels, const std::filesystem::path& file)
{
    if (IMG_SavePNG(&pixels, file.c_str()) != 0)
    {
        Log::Error("Cannot write {}: {}", file.string(), IMG_GetError());
        return false;
    }
    return true;
}

} // namespace engine
