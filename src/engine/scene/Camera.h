#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <functional>
#include <optional>
#include <vector>

namespace engine
{

class Material;
class RenderTexture;
class Texture;

enum class ClearMode : int32_t
{
    SkyBox,
    SolidColor,
    DepthOnly,
};
ENUM_NAMES(ClearMode, SkyBox, SolidColor, DepthOnly)

enum class DrawingPath : int32_t
{
    Default,
    VertexLit,
    Forward,
    Deferred,
};
ENUM_NAMES(DrawingPath, Default, VertexLit, Forward, Deferred)

/// Looks along its object's forward axis. Screen points are pixels from the lower left corner of what it draws on.
///
/// On a screen that is narrower than the design screen it shows as much to the sides, and more above and below. So the
/// field of view and the orthographic size say what the design screen shows.
class Camera : public Component
{
    COMPONENT(Camera, Component)

public:
    /// Draws all layers.
    static constexpr uint32_t Everything = ~0u;
    /// Width to height of the screen that all is laid out for.
    static constexpr float DesignRatio = 1138.0f / 640;

    float depth = 0; // drawn by ascending depth, later ones over earlier
    ClearMode clearMode = ClearMode::SkyBox;
    Color backgroundColor{0.19f, 0.3f, 0.47f, 0};
    uint32_t layerMask = Everything; // a bit for each layer
    bool DrawsLayer(int32_t layer) const { return layerMask >> layer & 1; }
    /// The same as a list of names or numbers, for templates.
    std::vector<std::string> Layers() const;
    void SetLayers(const std::vector<std::string>& namesOrNumbers);
    float fieldOfView = 60; // vertical, degrees
    bool orthographic = false;
    float orthographicSize = 5; // half the height
    float nearPlane = 0.3f;
    float farPlane = 1000;
    DrawingPath drawingPath = DrawingPath::Default;
    bool isMain = false;       // the scene's main camera, while it is enabled
    Ref<RenderTexture> target; // instead of the screen

    /// Size in pixels of the screen or the target.
    Vec2 TargetSize() const;
    /// Where it draws; all of the target unless set. An empty rectangle goes back to that.
    Rect PixelRect() const;
    void SetPixelRect(const Rect& rect);
    /// Width to height; that of the pixel rectangle unless set. 0 goes back to that.
    float AspectRatio() const;
    void SetAspectRatio(float ratio);

    /// World to camera space, where z grows along the view.
    Mat4 ViewMatrix() const;
    void SetViewMatrix(const Mat4& matrix);
    /// Camera to clip space; what is seen lies between -1 and 1 on all axes.
    Mat4 ProjectionMatrix() const;
    void SetProjectionMatrix(const Mat4& matrix);
    void ResetProjectionMatrix();

    /// The third value is the distance along the view, negative behind the camera.
    Vec3 WorldToScreen(Vec3 point) const;
    Vec3 ScreenToWorld(Vec3 point) const;
    /// 0 to 1 from the lower left corner.
    Vec3 WorldToViewport(Vec3 point) const;
    Vec3 ViewportToWorld(Vec3 point) const;
    /// From the near plane on.
    Ray ScreenRay(Vec2 point) const;

    /// Draws now, also while disabled.
    void DrawOnce();

    /// The first enabled one marked as main; may be none.
    static Camera* Main();
    /// The one that is drawing now, else none.
    static Camera* Current();
    /// On active objects, disabled ones too, in order of creation.
    static std::vector<Camera*> All();
    /// Event cameras first, then the main one, then any other that draws the layer.
    static Camera* OfLayer(int32_t layer);

    /// The renderer's part of DrawOnce. While it runs, the camera is the current one.
    static void SetDrawer(std::function<void(Camera&)> drawer);
    /// Used by the renderer for every camera: runs the call with this one as the current.
    void DrawWith(const std::function<void(Camera&)>& drawer);

    void OnWake() override;
    void OnDestroyed() override;

private:
    Rect m_pixelRect;
    float m_aspectRatio = 0;
    std::optional<Mat4> m_viewMatrix;
    std::optional<Mat4> m_projectionMatrix;
};

/// The sky that its camera clears to.
class SkyBox : public Component
{
    COMPONENT(SkyBox, Component)

public:
    Ref<Material> material;
};

/// Lets its camera show flares.
class FlareLayer : public Component
{
    COMPONENT(FlareLayer, Component)
};

/// Works on its camera's picture after it has drawn. Those on one camera follow each other in order of adding.
class ImageStep : public Component
{
    COMPONENT(ImageStep, Component)

public:
    /// Must fill the destination: see Graphics::Blit.
    virtual void OnImage(Texture& source, RenderTexture& destination) = 0;
};

} // namespace engine
