#pragma once

#include "engine/render/EffectPainter.h"
#include "engine/render/Graphics.h"
#include "engine/render/ModelPainter.h"
#include "engine/render/Painter.h"
#include "engine/render/TextPainter.h"
#include "engine/render/WidgetPainter.h"

#include <functional>
#include <vector>

namespace engine
{

class Camera;
class MeshRenderer;
class Panel;
class RenderTexture;

/// Draws what the cameras see.
class FramePainter
{
public:
    explicit FramePainter(Canvas& canvas);
    /// Tells the components beside the renderers that a camera is about to draw them; without pixels too.
    static void Announce(Camera& camera);
    /// Every enabled camera, by its depth.
    static void ForEachCamera(const std::function<void(Camera&)>& draw);

    void DrawAll(const Graphics::DebugDrawings& debug);
    void DrawOne(Camera& camera);
    /// Copies a picture, or draws it through a material; no destination: the screen.
    void Blit(Texture& source, RenderTexture* destination, const Material* material);

private:
    struct Model;

    void Clear(const Camera& camera, const View& view);
    void DrawSky(Texture& picture, const Rect& area);
    static std::vector<Model> ModelsFor(const Camera& camera, const View& view);
    void DrawScene(const Camera& camera, const View& view);
    void DrawWidget(const View& view, const Widget& widget, const Rect& clip);
    void DrawName(const View& view, const MeshRenderer& renderer);
    void DrawDebugShapes(const View& view);
    void DrawDebugWindow(const Graphics::DebugWindow& window);
    void RunImageSteps(Camera& camera);
    RenderTexture& Spare(size_t index, Vec2 size);
    /// The whole target, by a texture that is enlarged from a point.
    void Cover(SDL_Texture* texture, const Color& color, Blend blend = Blend::Normal, float scale = 1,
               Vec2 center = Vec2(0));

    Canvas& m_canvas;
    Painter m_painter;
    TextPainter m_text;
    ModelPainter m_models;
    EffectPainter m_effects;
    WidgetPainter m_widgets;
    std::vector<Ref<RenderTexture>> m_spare; // between image steps
    std::vector<Graphics::DebugShape> m_debugShapes;
};

} // namespace engine
