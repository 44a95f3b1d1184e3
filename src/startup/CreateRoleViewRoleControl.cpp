/*
 * Fades a model's body and weapon together with its effects, each group on its own clock.
 * TweenAlpha only notes the two fades; OnFrame carries them on and runs the callback when the body
 * has finished. A duration of 0 means that a fade is idle, which is how Advance reports its end.
 */
#include "startup/CreateRoleViewRoleControl.h"

#include "engine/render/Material.h"
#include "engine/render/MeshRenderer.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <utility>

using engine::Material;
using engine::MeshRenderer;
using engine::Ref;

COMPONENT_TYPE(CreateRoleViewRoleControl)
{
    type.Field("body", &CreateRoleViewRoleControl::body)
        .Field("weapon", &CreateRoleViewRoleControl::weapon)
        .Field("fx", &CreateRoleViewRoleControl::fx);
}

float CreateRoleViewRoleControl::Fade::Advance(float seconds)
{
    time += seconds;
    const float share = std::min(time / duration, 1.0f);
    if (share == 1)
    {
        duration = 0;
    }
    return from + (to - from) * share;
}

void CreateRoleViewRoleControl::OnWake()
{
    m_effects.clear();
    for (MeshRenderer* renderer : fx ? fx->GetAllInSubtree<MeshRenderer>(true) : std::vector<MeshRenderer*>())
    {
        m_effects.emplace_back(renderer);
    }
    if (const Material* material = m_effects.empty() ? nullptr : m_effects.front()->SharedMaterial())
    {
        // The first effect's tint stands for all of them as the full strength, so it is read
        // before any fade changes it.
        m_fullEffectAlpha = material->GetColor("_TintColor").a;
    }
}

void CreateRoleViewRoleControl::TweenAlpha(float from, float to, float duration, std::function<void()> onFinished)
{
    const bool appears = from < to;
    m_bodyFade = {.from = from, .to = to, .duration = duration};
    m_effectFade = {.from = appears ? 0 : m_fullEffectAlpha,
                    .to = appears ? m_fullEffectAlpha : 0,
                    .duration = appears ? duration * 2 : duration / 2};
    m_onFinished = std::move(onFinished);
}

void CreateRoleViewRoleControl::OnFrame()
{
    if (m_effectFade.duration > 0)
    {
        ShowEffects(m_effectFade.Advance(engine::Clock::FrameTime()));
    }
    if (m_bodyFade.duration > 0)
    {
        ShowBody(m_bodyFade.Advance(engine::Clock::FrameTime()));
        if (m_bodyFade.duration == 0 && m_onFinished)
        {
            // Empties the member before the call, so that the callback may start another fade with
            // a callback of its own.
            std::exchange(m_onFinished, nullptr)();
        }
    }
}

void CreateRoleViewRoleControl::SetShader(std::string_view name)
{
    for (const Ref<MeshRenderer>& part : {body, weapon})
    {
        if (Material* material = part ? part->OwnMaterial() : nullptr)
        {
            material->SetShader(engine::Shader::Find(name));
        }
    }
}

void CreateRoleViewRoleControl::ShowBody(float alpha)
{
    for (const Ref<MeshRenderer>& part : {body, weapon})
    {
        if (Material* material = part ? part->OwnMaterial() : nullptr)
        {
            material->SetFloat("_Alpha", alpha);
        }
    }
}

void CreateRoleViewRoleControl::ShowEffects(float alpha)
{
    for (const Ref<MeshRenderer>& effect : m_effects)
    {
        if (Material* material = effect ? effect->OwnMaterial() : nullptr)
        {
            // Reads the tint first to keep its colour; only the alpha changes.
            engine::Color tint = material->GetColor("_TintColor");
            tint.a = alpha;
            material->SetColor("_TintColor", tint);
        }
    }
}
