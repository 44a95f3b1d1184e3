#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <map>

namespace engine
{
class Camera;
class RenderTexture;
} // namespace engine

/// A water surface that mirrors the scene: before a camera draws it, a second one draws what lies above the water from
/// below, and the water's material gets that picture. It costs one more drawing of the scene for each camera.
class WaterQM : public engine::Component
{
    COMPONENT(WaterQM, engine::Component)

public:
    bool m_DisablePixelLights = true; // in the mirror
    int32_t m_TextureSize = 512;
    float m_ClipPlaneOffset = 0;
    bool m_IsFlatMirror = true; // else it faces the camera
    engine::Ref<engine::Material> materialWater;
    int32_t m_ReflectLayers = -1; // a bit for each; water itself is never mirrored

    /// Mirrors points in the plane ax + by + cz + d = 0.
    static engine::Mat4 CalculateReflectionMatrix(engine::Vec4 plane);
    /// The projection with its near plane moved to the given one, in camera space.
    static engine::Mat4 CalculateObliqueMatrix(engine::Mat4 projection, engine::Vec4 clipPlane);

    void OnWake() override;
    void OnWillBeDrawn(engine::Camera& camera) override;
    void OnDisabled() override;

private:
    void DrawMirror(engine::Camera& camera);
    engine::Camera& MirrorOf(const engine::Camera& camera);
    engine::RenderTexture& MirrorTexture();
    engine::Vec4 CameraSpacePlane(const engine::Camera& camera, engine::Vec3 position, engine::Vec3 normal) const;

    std::map<uint64_t, engine::Ref<engine::Camera>> m_mirrors; // by the camera's instance id
    engine::Ref<engine::RenderTexture> m_texture;
};
