#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <vector>

namespace engine
{
class MeshRenderer;
}

/// On a model of the role creation: lets it appear and vanish, with its weapon and its effects.
class CreateRoleViewRoleControl : public engine::Component
{
    COMPONENT(CreateRoleViewRoleControl, engine::Component)

public:
    // Set by the scene
    engine::Ref<engine::MeshRenderer> body;
    engine::Ref<engine::MeshRenderer> weapon;
    engine::Ref<engine::SceneObject> fx;

    /// Replaces a fade that is on its way. Effects take longer to appear, and vanish sooner.
    void TweenAlpha(float from, float to, float duration, std::function<void()> onFinished = {});
    void ChangeToTransparentShader() { SetShader("QM/Model/OutlineTransparent"); }
    void ChangeToOriginShader() { SetShader("QM/Model/Outline_Lighting"); }

    void OnWake() override;
    void OnFrame() override;

private:
    struct Fade
    {
        float from = 0;
        float to = 0;
        float duration = 0; // 0: none is on its way
        float time = 0;

        float Advance(float seconds);
    };

    void SetShader(std::string_view name);
    void ShowBody(float alpha);
    void ShowEffects(float alpha);

    std::vector<engine::Ref<engine::MeshRenderer>> m_effects;
    float m_fullEffectAlpha = 1;
    Fade m_bodyFade;
    Fade m_effectFade;
    std::function<void()> m_onFinished;
};
