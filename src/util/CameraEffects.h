#pragma once

#include "engine/anim/Curve.h"
#include "engine/render/Material.h"
#include "engine/scene/Camera.h"

/// Passes its camera's picture through a material.
class CameraOverlayQM : public engine::ImageStep
{
    COMPONENT(CameraOverlayQM, engine::ImageStep)

public:
    engine::Ref<engine::Material> CurMaterial;

    void OnImage(engine::Texture& source, engine::RenderTexture& destination) override;
};

/// The same under the name that some scenes use.
class CameraTextureClip : public CameraOverlayQM
{
    COMPONENT(CameraTextureClip, CameraOverlayQM)
};

/// Draws its camera's picture in grey.
class CameraGrayEffect : public CameraOverlayQM
{
    COMPONENT(CameraGrayEffect, CameraOverlayQM)

public:
    float grayScaleAmount = 1; // 0 to 1

    void OnWake() override;
    void OnFirstFrame() override;
    void OnImage(engine::Texture& source, engine::RenderTexture& destination) override;
};

namespace CameraEffectManager
{
/// Each call adds one, which needs a removal of its own.
void AddCameraGrayEffect(engine::SceneObject& camera, float effectAmount);
void RemoveCameraGrayEffect(engine::SceneObject& camera);
} // namespace CameraEffectManager

/// The one render target of the screen's size that all windows with a 3D model share.
struct RenderTextureManager
{
    static RenderTextureManager& Instance();
    engine::RenderTexture* renderTexture() const;
};

/// Blurs its camera's picture outwards for a moment.
class RadioBlurHandler : public CameraOverlayQM
{
    COMPONENT(RadioBlurHandler, CameraOverlayQM)

public:
    // Where it is sharp, as shares of the picture.
    float OffsetX = 0.5f;
    float OffsetY = 0.5f;
    /// Strength since the start; it ends with the last key.
    engine::Curve blurCurve{{{.time = 0}, {.time = 0.5f}, {.time = 1}}};

    /// Also starts a running one anew.
    void PlayFxBlur();
    bool IsPlaying() const { return m_isPlaying; }

    void OnWake() override;
    void OnFrame() override;
    void OnImage(engine::Texture& source, engine::RenderTexture& destination) override;

private:
    bool m_isPlaying = false;
    float m_time = 0;
};
