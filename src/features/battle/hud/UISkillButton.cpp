/*
 * Ties a unit to its head button and keeps bars, glow and press in step with it. Each frame
 * updateStatus refreshes the bars, lets the derived class move its parts, then compares the energy
 * with the lit flag; permission events switch the glow between frames. Bind must come before Hear
 * and Die, which use the unit and the glow it sets up.
 */
#include "battle/hud/UISkillButton.h"

#include "battle/Battle.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/hud/ReleaseSkillTipsLogic.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/ui/Slider.h"
#include "ui/UIUtility.h"

#include <utility>

void UISkillButton::Bind(Character& unit, engine::SceneObject& button, engine::Slider* life, engine::Slider* energy)
{
    m_unit = &unit;
    m_button = &button;
    m_HpSlider = life;
    m_SPSlider = energy;
    m_SpEffect = std::make_unique<UIEnergyEffect>(button);
    UIUtility::SetClick(button, "", WhileHere([this] { Release(); }));
    m_listeners += BattleViewUtil::RegisterForceFullSkillEvent(unit, *button.Parent());
    m_listeners += BattleViewUtil::RegisterInBattleEvent(unit);
    m_listeners += BattleViewUtil::RegisterOutBattleEvent(unit);
    // The remembered values start at -1, so this first refresh writes both bars even when a share
    // is 0.
    RefreshProcess();
}

std::function<void()> UISkillButton::WhileHere(std::function<void()> onTap) const
{
    // Only this button owns m_life, so the weak pointer expires with it and a late tap never
    // reaches the captured button.
    return [life = std::weak_ptr(m_life), onTap = std::move(onTap)]
    {
        if (!life.expired())
        {
            onTap();
        }
    };
}

bool UISkillButton::IsAlive() const
{
    return m_unit && !m_unit->IsDie();
}

bool UISkillButton::IsFull() const
{
    return m_unit && m_unit->Force().SpPercent >= 1;
}

void UISkillButton::RefreshProcess()
{
    if (!m_unit)
    {
        return;
    }
    const auto show = [](engine::Slider* slider, float& shown, float value)
    {
        if (slider && shown != value)
        {
            slider->SetValue(value);
            shown = value;
        }
    };
    show(m_HpSlider.Get(), m_HpSliderValue, m_unit->Force().HpPercent);
    // A dead unit shows no energy, whatever its force still holds.
    show(m_SPSlider.Get(), m_SPSliderValue, IsAlive() ? m_unit->Force().SpPercent : 0);
}

void UISkillButton::updateStatus()
{
    if (!IsAlive())
    {
        DeactivedIconButton(false); // it may rise again
        RefreshProcess();
        return;
    }
    // While monsters enter, bars and glows stand still.
    if (m_unit->GetBattle().statusPool.AnyMonsterEntering())
    {
        return;
    }
    RefreshProcess();
    UpdateMore();
    // Without permission or targets the glow is frozen in its stage, and a change of energy does
    // not switch it.
    if (!m_canRelease || !HasTargets())
    {
        return;
    }
    m_SpEffect->Update();
    // A fall from 1 to 0.4 while lit plays the end glow once. The other branch runs in every frame
    // with full energy and relies on ActivedIconButton to act only on the first.
    if (m_IsFullEnergy && !IsFull())
    {
        DeactivedIconButton(true);
    }
    else if (IsFull())
    {
        ActivedIconButton();
    }
}

void UISkillButton::ActivedIconButton()
{
    if (!std::exchange(m_IsFullEnergy, true))
    {
        m_SpEffect->EnableFullEnergy();
        ReleaseSkillTipsLogic::ShowView(*m_button, m_unit->ModelId);
    }
}

void UISkillButton::DeactivedIconButton(bool withEndEffect)
{
    if (std::exchange(m_IsFullEnergy, false))
    {
        m_SpEffect->DisableFullEnergy(withEndEffect);
        if (m_unit)
        {
            ReleaseSkillTipsLogic::HideTips(m_unit->ModelId);
        }
    }
}

void UISkillButton::SetCanRelease(bool canRelease)
{
    if (canRelease == m_canRelease)
    {
        return;
    }
    m_canRelease = canRelease;
    // Regained permission lights a full button at once, without waiting for the next frame.
    if (canRelease && IsFull() && IsAlive())
    {
        ActivedIconButton();
    }
    else
    {
        DeactivedIconButton(false);
    }
}

void UISkillButton::Hear(StatusEventType permission, std::function<void(bool)> handler)
{
    m_listeners += m_unit->AddStatusEvent(permission,
                                          [handler = std::move(handler)](const StatusEventArgs& arguments)
                                          {
                                              handler(arguments.flag);
                                              // The empty value gives the event no number back;
                                              // the handler only listens.
                                              return std::optional<float>();
                                          });
}

void UISkillButton::Release()
{
    // The test mode waives full energy, but not the permission or the click check.
    if (m_unit && m_canRelease && BattleViewUtil::CanClickUnitIcon(*m_unit) &&
        (IsFull() || m_unit->GetBattle().info.battleMode == eBattleMode::PVE_DEMO_TEST))
    {
        BehaviourCommandControl::ExecuteUniqueSkillCommand(*m_unit);
    }
}

void UISkillButton::Die()
{
    // Listeners go first, so that no later permission event can light the button again.
    m_listeners.Run();
    DeactivedIconButton(false);
    // The call above skips a button that is not lit, so an end glow still playing is put out here.
    m_SpEffect->DeactiveEffect();
    for (engine::Slider* const slider : {m_HpSlider.Get(), m_SPSlider.Get()})
    {
        if (slider)
        {
            slider->SetValue(0);
        }
    }
}
