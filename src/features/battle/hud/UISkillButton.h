#pragma once

#include "battle/BattleEnums.h"
#include "battle/hud/UIEnergyEffect.h"
#include "core/RemovalAction.h"
#include "engine/base/Object.h"

#include <functional>
#include <memory>

class Character;
namespace engine
{
class SceneObject;
class Slider;
} // namespace engine

/// A unit's head on the bar: its life and energy, and its skill, which a press releases once the energy is full. What
/// it has registered ends with it.
class UISkillButton
{
public:
    virtual ~UISkillButton() = default;
    UISkillButton(const UISkillButton&) = delete;
    UISkillButton& operator=(const UISkillButton&) = delete;

    /// Once a frame.
    void updateStatus();
    /// Life and energy as they are now.
    void RefreshProcess();
    /// Goes dark.
    void DeactivedIconButton(bool withEndEffect);

protected:
    UISkillButton() = default;

    /// The press, the bars below the object, and the glow on the button.
    void Bind(Character& unit, engine::SceneObject& button, engine::Slider* life, engine::Slider* energy);
    /// Whether the unit may release its skill now.
    void SetCanRelease(bool canRelease);
    /// Dark for good.
    virtual void Die();
    /// What else moves on the button of a living unit.
    virtual void UpdateMore() {}
    /// Without them it stays as it is.
    virtual bool HasTargets() const { return true; }
    Character* Unit() const { return m_unit.Get(); }
    bool IsAlive() const;
    /// For a tap on an object that may outlast this button: it does nothing then.
    std::function<void()> WhileHere(std::function<void()> onTap) const;
    /// Hears whether the unit is allowed something, until it dies.
    void Hear(StatusEventType permission, std::function<void(bool isAllowed)> handler);

    RemovalActions m_listeners;

private:
    void ActivedIconButton();
    void Release();
    bool IsFull() const;

    const std::shared_ptr<bool> m_life = std::make_shared<bool>(true);
    engine::Ref<Character> m_unit;
    engine::Ref<engine::SceneObject> m_button;
    engine::Ref<engine::Slider> m_HpSlider;
    engine::Ref<engine::Slider> m_SPSlider;
    std::unique_ptr<UIEnergyEffect> m_SpEffect;
    float m_HpSliderValue = -1; // last shown
    float m_SPSliderValue = -1;
    bool m_IsFullEnergy = false; // it is lit
    bool m_canRelease = true;
};
