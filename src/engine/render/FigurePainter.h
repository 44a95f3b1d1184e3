#pragma once

#include "engine/anim/FigurePose.h"
#include "engine/render/DepthPicture.h"
#include "engine/render/FigureMesh.h"
#include "engine/render/Painter.h"

#include <array>
#include <map>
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
    Color cover{1, 1, 1, 0}; // over all of it, by its alpha
    Color rim{1, 1, 1, 0};   // on what turns away from the camera, by its alpha
    float rimPower = 1;      // the smaller, the wider the rim
    bool operator==(const Tint&) const = default;
};

/// Draws figures: each as a small picture of its own, so that their parts hide each other from every side.
class FigurePainter
{
public:
    explicit FigurePainter(Painter& painter);
    /// The pictures of the frame before last make room.
    void BeginFrame();
    void Draw(const View& view, const Mat4& world, const Figure& figure, const FigurePose::State& pose,
              const Tint& tint);

private:
    /// A texture that takes in the pictures of one frame.
    struct Sheet
    {
        SDL_Texture* texture = nullptr;
        Vec2 size{0};
        int32_t x = 0;
        int32_t y = 0;
        int32_t rowHeight = 0;
    };
    struct Area
    {
        int32_t x = 0;
        int32_t y = 0;
        int32_t width = 0;
        int32_t height = 0;
    };

    /// Triangles and, since they seldom change, the colours of who was drawn with them last.
    struct Model
    {
        FigureMesh mesh;
        Tint tint;
        std::vector<uint32_t> palette;
    };

    Model& ModelOf(const Figure& figure, bool isFine);
    void DrawShadow(const View& view, const Mat4& world, float radius, float alpha);
    /// Corners on the target and with their light; false when some lie behind the camera.
    bool Project(const View& view, const Mat4& world, const FigureMesh& mesh, const FigurePose::State& pose,
                 const Tint& tint);
    Area AreaOnTarget(const View& view) const;
    void AddTriangles(const FigureMesh& mesh, const Area& area, bool isMirrored);
    static const std::vector<uint32_t>& PaletteOf(Model& model, const Tint& tint);
    void Show(const Area& area, const std::vector<uint32_t>& pixels, float alpha);
    Sheet& SheetFor(const Area& area);

    Painter& m_painter;
    std::map<std::pair<uint64_t, bool>, Model> m_models;
    std::vector<DepthPicture::Corner> m_corners;
    DepthPicture m_picture;
    std::array<std::vector<Sheet>, 2> m_sheets; // in turn, since the last frame's pictures may still be waiting
    size_t m_turn = 0;
};

} // namespace engine
