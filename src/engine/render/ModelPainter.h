#pragma once

#include "engine/render/FigurePainter.h"
#include "engine/render/Painter.h"
#include "engine/render/SceneryPainter.h"

#include <string>

namespace engine
{

class Material;
class MeshRenderer;
class Texture;

/// How a camera sees the world.
struct View
{
    Mat4 toClip{1};   // world to clip space
    Vec3 position{0}; // of the camera
    Vec3 forward{0, 0, 1};
    Vec3 right{1, 0, 0};
    Rect area; // of the target, in pixels from its upper left corner
    Color fog;
    float fogFrom = 0; // distance; 0: no fog
    float fogTo = 0;

    /// What is further away is no smaller.
    bool IsFlat() const { return toClip[0][3] == 0 && toClip[1][3] == 0 && toClip[2][3] == 0; }
    float Distance(Vec3 point) const;
    /// None for a point behind the camera.
    std::optional<Vec2> ToTarget(Vec3 point) const;
    Vec2 ToTarget(const Vec4& clip) const;
    /// Whether any of a box could be in the picture.
    bool Sees(const Bounds& bounds) const;
    /// Pixels that one unit of the world takes at a point.
    float ScaleAt(Vec3 point) const;
};

/// Draws what stands in the world: figures, and simple solids in the place and size of other models.
class ModelPainter
{
public:
    explicit ModelPainter(Painter& painter) : m_painter(painter), m_figures(painter), m_scenery(painter, m_figures) {}
    void BeginFrame() { m_figures.BeginFrame(); }
    void Draw(const View& view, const MeshRenderer& renderer);
    /// Of scenery, whose shadow lies below all that stands.
    void DrawShadow(const View& view, const MeshRenderer& renderer);
    void DebugLine(const View& view, Vec3 from, Vec3 to, const Color& color);

private:
    struct Corner
    {
        Vec4 clip;
        Color color;
        Vec2 uv{0};
    };
    /// A reflection is seen where it lies on the screen, whatever the corners say.
    void Face(const View& view, std::span<const Corner> corners, SDL_Texture* texture = nullptr,
              bool isReflection = false, Blend blend = Blend::Normal);
    void Box(const View& view, const Mat4& world, const Bounds& box, const Color& color,
             SDL_Texture* texture = nullptr);
    void House(const View& view, const Mat4& world, const Bounds& box, const Color& color);
    void Cylinder(const View& view, const MeshRenderer& renderer, const Color& color);
    struct Cells;
    static Cells CellsOf(const View& view, const MeshRenderer& renderer, const Color& color, bool isPlain);
    void Plane(const View& view, const MeshRenderer& renderer, const Color& color);

    Painter& m_painter;
    FigurePainter m_figures;
    SceneryPainter m_scenery;
};

} // namespace engine
