/*
 * Draws camera pictures through materials, in grey or with a blur that lasts for a while. The
 * derived steps set their shader's properties in OnImage and leave the drawing to
 * CameraOverlayQM::OnImage. For the blur, PlayFxBlur starts the time, OnFrame moves it on and
 * OnImage reads the curve at that point.
 */
#include "util/CameraEffects.h"

#include "engine/base/Device.h"
#include "engine/render/Graphics.h"
#include "engine/time/Clock.h"

using engine::Material;
using engine::RenderTexture;
using engine::Shader;
using engine::Texture;
using engine::Graphics::Blit;

COMPONENT_TYPE(CameraOverlayQM)
{
    type.Field("CurMaterial", &CameraOverlayQM::CurMaterial);
}
COMPONENT_TYPE(CameraTextureClip) {}

void CameraOverlayQM::OnImage(Texture& source, RenderTexture& destination)
{
    Blit(&source, &destination, CurMaterial.Get());
}

static Material* MakeMaterial(std::string_view shaderName)
{
    // Null when the shader isn't found, so the steps below test CurMaterial before they use it.
    Shader* shader = Shader::Find(shaderName);
    return shader ? new Material(shader) : nullptr;
}

// --- grey

COMPONENT_TYPE(CameraGrayEffect)
{
    type.Field("grayScaleAmount", &CameraGrayEffect::grayScaleAmount);
}

void CameraGrayEffect::OnWake()
{
    CurMaterial = MakeMaterial("QM/Camera/CameraGrayEffect");
}

void CameraGrayEffect::OnFirstFrame()
{
    // A missing material alone doesn't switch the step off; OnImage then passes the empty material
    // on.
    if (!engine::Device::GraphicsFacts().hasImageSteps || (CurMaterial && !CurMaterial->GetShader()->IsSupported()))
    {
        SetEnabled(false);
    }
}

void CameraGrayEffect::OnImage(Texture& source, RenderTexture& destination)
{
    if (CurMaterial)
    {
        // Set for each picture, so a later change of grayScaleAmount takes effect, as does the
        // amount that AddCameraGrayEffect sets only after adding the component.
        CurMaterial->SetFloat("_Amount", grayScaleAmount);
    }
    CameraOverlayQM::OnImage(source, destination);
}

void CameraEffectManager::AddCameraGrayEffect(engine::SceneObject& camera, float effectAmount)
{
    camera.Add<CameraGrayEffect>()->grayScaleAmount = effectAmount;
}

void CameraEffectManager::RemoveCameraGrayEffect(engine::SceneObject& camera)
{
    if (auto* effect = camera.Get<CameraGrayEffect>())
    {
        effect->Remove();
    }
}

// --- the shared target

RenderTextureManager& RenderTextureManager::Instance()
{
    static RenderTextureManager manager;
    return manager;
}

RenderTexture* RenderTextureManager::renderTexture() const
{
    return RenderTexture::SharedScreen();
}

// --- blur

COMPONENT_TYPE(RadioBlurHandler)
{
    type.Field("OffsetX", &RadioBlurHandler::OffsetX)
        .Field("OffsetY", &RadioBlurHandler::OffsetY)
        .Field("blurCurve", &RadioBlurHandler::blurCurve);
}

void RadioBlurHandler::OnWake()
{
    // A material that is already set stays.
    if (!CurMaterial)
    {
        CurMaterial = MakeMaterial("Custom/RadioBlur");
    }
}

void RadioBlurHandler::PlayFxBlur()
{
    m_time = 0;
    m_isPlaying = true;
}

void RadioBlurHandler::OnFrame()
{
    if (m_isPlaying)
    {
        m_time += engine::Clock::FrameTime();
        // Still plays at exactly the last key's time and stops on the first frame beyond it: with
        // a last key at 1, a time of 1.0 plays and 1.02 doesn't.
        m_isPlaying = m_time <= blurCurve.LastTime();
    }
}

void RadioBlurHandler::OnImage(Texture& source, RenderTexture& destination)
{
    if (!m_isPlaying || !CurMaterial)
    {
        // The picture must reach the destination even while no blur runs, so it is copied without
        // a material.
        Blit(&source, &destination);
        return;
    }
    CurMaterial->SetFloat("_Intensity", blurCurve.At(m_time));
    CurMaterial->SetFloat("_OffsetX", OffsetX);
    CurMaterial->SetFloat("_OffsetY", OffsetY);
    CameraOverlayQM::OnImage(source, destination);
}
