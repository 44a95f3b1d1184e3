/*
 * Switches up to three glow objects so that at most one is active. Enabling plays the begin glow,
 * which gives way to the lasting one; disabling plays the end glow or goes dark at once. The timed
 * steps happen only in Update, so a glow that is not updated stays in its stage.
 */
#include "battle/hud/UIEnergyEffect.h"

#include "battle/Battle.h"
#include "battle/units/PlayerMgr.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"

UIEnergyEffect::UIEnergyEffect(const engine::SceneObject& button)
    : m_SpFullEffect_Pre(button.FindChild("fx_energy_begin")), m_SpFullEffect_Active(button.FindChild("fx_energy")),
      m_SpFullEffect_Disappear(button.FindChild("fx_energy_end"))
{
    DeactiveEffect();
}

void UIEnergyEffect::Show(bool begin, bool lasting, bool end) const
{
    const std::pair<engine::SceneObject*, bool> parts[] = {{m_SpFullEffect_Pre.Get(), begin},
                                                           {m_SpFullEffect_Active.Get(), lasting},
                                                           {m_SpFullEffect_Disappear.Get(), end}};
    for (const auto& [part, isShown] : parts)
    {
        // A glow missing below the button is skipped, and the stages still run their course.
        if (part)
        {
            part->SetActive(isShown);
        }
    }
}

void UIEnergyEffect::EnableFullEnergy()
{
    Show(true, false, false);
    m_TimeCount = 0;
    m_status = EnergyStatus::Pre_Launch;
}

void UIEnergyEffect::DisableFullEnergy(bool withEndEffect)
{
    Show(false, false, withEndEffect);
    m_TimeCount = 0;
    m_status = withEndEffect ? EnergyStatus::Disappear : EnergyStatus::None;
}

void UIEnergyEffect::Update()
{
    constexpr float PreDuration = 0.25f;
    constexpr float DisappearDuration = 0.25f;
    // These two stages have no time limit, so the count is left alone.
    if (m_status == EnergyStatus::None || m_status == EnergyStatus::Active)
    {
        return;
    }
    m_TimeCount += engine::Clock::UnscaledFrameTime();
    // The limits are exceeded, not just reached: 0.2 plus a frame of 0.1 gives 0.3, which passes
    // 0.25. While all enemies are dead the begin glow stays and the count runs on, so the lasting
    // one comes in the first update that finds a living enemy.
    if (m_status == EnergyStatus::Disappear && m_TimeCount > DisappearDuration)
    {
        DeactiveEffect();
    }
    else if (m_status == EnergyStatus::Pre_Launch && m_TimeCount > PreDuration &&
             !Battle::Current().units.IsAllianceAllDie(ePlayerCamp::Enemy))
    {
        Show(false, true, false);
        m_status = EnergyStatus::Active;
    }
}

void UIEnergyEffect::DeactiveEffect()
{
    Show(false, false, false);
    m_status = EnergyStatus::None;
}
