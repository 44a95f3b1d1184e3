#pragma once

#include "engine/anim/FigurePose.h"
#include "engine/render/DepthPicture.h"
#include "engine/render/FigureMesh.h"
#include "engine/render/Painter.h"

#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace engine
{

/// What is nearer to the camera is not drawn.
inline constexpr float NearestDistance = 0.05f;

struct View;

/// What a model's materials do to its colours.
struct Tint
{
    Color main;              // times the model's own
    Color light;             // of the place, on all that doesn't glow by itself
    Color cover{1, 1, 1, 0}; // over all of it, by its alpha
    Color rim{1, 1, 1, 0};   // on what turns away from the camera, by its alpha
    float rimPower = 1;      // the smaller, the wider the rim
    bool operator==(const Tint&) const = default;
};

/// Draws figures: each as a small picture of its own, so that their parts hide each other from every side. All threads
/// paint these pictures when the canvas needs them.
class FigurePainter
{
public:
    explicit FigurePainter(Painter& painter);
    ~FigurePainter();
    FigurePainter(const FigurePainter&) = delete;
    FigurePainter& operator=(const FigurePainter&) = delete;

    /// The pictures of the frame before last make room.
    void BeginFrame();
    void Draw(const View& view, const Mat4& world, const Figure& figure, const FigurePose::State& pose,
              const Tint& tint);
    void DrawShadow(const View& view, const Mat4& world, float radius, float alpha);

    struct Area
    {
        int32_t x = 0;
        int32_t y = 0;
        int32_t width = 0;
        int32_t height = 0;
    };
    /// What a view shows of a figure, not painted yet.
    struct Picture
    {
        std::shared_ptr<const FigureMesh> mesh;
        std::vector<DepthPicture::Corner> corners;
        std::vector<uint32_t> palette;
        bool isMirrored = false;
        float inkStep = 0;
        int32_t inkWidth = 1;
        Area area; // on the view's target
        SDL_Texture* texture = nullptr;
        Area place;          // in the texture
        bool isKept = false; // for other frames too
        std::unique_ptr<uint32_t[]> pixels;

        void Paint(DepthPicture::Rows rows);
    };
    /// None when the camera stands too close, or nothing lies on the target.
    std::optional<Picture> Take(const View& view, const Mat4& world, const Figure& figure,
                                const FigurePose::State& pose, const Tint& tint);
    /// Before anything is drawn, in the place that it was given.
    void PaintLater(Picture picture) { m_waiting.push_back(std::move(picture)); }

private:
    /// A texture that takes in the pictures of one frame in its upper half and those of the next in its lower one: in
    /// another place, a picture counts as changed.
    struct Sheet
    {
        SDL_Texture* texture = nullptr;
        int32_t side = 0; // of a half
        int32_t x = 0;
        int32_t y = 0;
        int32_t rowHeight = 0;
    };

    /// Triangles and, since they seldom change, the colours of who was drawn with them last.
    struct Model
    {
        std::shared_ptr<const FigureMesh> mesh;
        Tint tint;
        std::vector<uint32_t> palette;
    };

    Model& ModelOf(const Figure& figure, bool isFine);
    /// Corners on the target and with their light; none when some lie behind the camera.
    static std::vector<DepthPicture::Corner> Project(const View& view, const Mat4& world, const FigureMesh& mesh,
                                                     const FigurePose::State& pose, const Tint& tint);
    static Area AreaOnTarget(const View& view, const std::vector<DepthPicture::Corner>& corners);
    static const std::vector<uint32_t>& PaletteOf(Model& model, const Tint& tint);
    /// Takes a place on a sheet, and draws from there to the target.
    void Show(Picture picture, float alpha);
    Sheet& SheetFor(const Area& area);
    void EmptySheets();
    void PaintWaiting();

    Painter& m_painter;
    std::map<std::pair<uint64_t, bool>, Model> m_models;
    std::vector<Sheet> m_sheets;
    int32_t m_half = 0; // of the sheets, for this frame
    std::vector<Picture> m_waiting;
};

} // namespace engine
