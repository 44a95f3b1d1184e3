/*
 * Lowers a unit's alpha in timed steps until it is nearly unseen, then gives the unit its original
 * shader back and calls the action. Init must run before StartDisappear, since without a unit
 * OnFrame does nothing and the action never comes.
 */
#include "battle/units/DieToDisappear.h"

#include "battle/units/Character.h"
#include "battle/units/ShaderControl.h"
#include "engine/time/Clock.h"
#include "ui/SceneObjectExtension.h"

#include <utility>

COMPONENT_TYPE(DieToDisappear)
{
    type.Field("Duration", &DieToDisappear::Duration);
}

void DieToDisappear::Init(Character& unit)
{
    constexpr float StepsPerSecond = 20;
    m_unit = &unit;
    m_floor = SceneObjectExtension::FindChildRecursive(unit.Owner(), "floor");
    m_alpha = 1;
    // With a Duration of 1 the step is 0.05, with 2 it is 0.025; Duration must not be 0.
    m_step = 1 / (Duration * StepsPerSecond);
    m_count = 0;
    m_isStarted = false;
    m_isEnd = false;
}

void DieToDisappear::StartDisappear(std::function<void()> onDisappeared)
{
    m_isStarted = true;
    m_onDisappeared = std::move(onDisappeared);
    if (m_unit)
    {
        m_unit->m_ShaderControl->ChangeToTransparentShader();
    }
    SceneObjectExtension::FastVisible(m_floor.Get(), false);
}

void DieToDisappear::OnFrame()
{
    constexpr float StepTime = 0.05f;
    constexpr float Unseen = 0.1f;
    if (!m_isStarted || !m_unit)
    {
        return;
    }
    if (m_isEnd)
    {
        m_unit->m_ShaderControl->ChangeToOriginShader();
        // The unit is dropped before the action runs, so the fade can't end twice.
        m_unit = nullptr;
        std::exchange(m_onDisappeared, nullptr)();
        return;
    }
    m_count += engine::Clock::FrameTime();
    if (m_count > StepTime)
    {
        m_count = 0;
        m_alpha -= m_step;
        m_unit->m_ShaderControl->SetAlpha(m_alpha);
        m_isEnd = m_alpha < Unseen;
    }
}
