#pragma once

#include "battle/hud/UISkillButton.h"

#include <cstdint>

/// The main role's button, and beside it the one of his magic weapon with its gauge.
class UIMainHeroComponent : public UISkillButton
{
public:
    /// Takes over the layer "PlayerIconLayer", which it hides when there is no living main role.
    explicit UIMainHeroComponent(engine::SceneObject& layer);

    void HandleMainCharDeadUI();

    void UpdateMagicUI(float share) const;
    void ActiveMagicButton();
    void DeactiveMagicButton(bool withEndEffect);
    void StartMagicTime() const { ShowMagicTimer(true); }
    void UpdateMagicTime(int32_t seconds) const;
    void CloseMagicTime() const { ShowMagicTimer(false); }
    /// None without a weapon.
    engine::SceneObject* MagicObject() const { return m_MagicObject.Get(); }

private:
    void BindHead(Character& role, engine::SceneObject& head);
    void BindMagic(const Character& role, engine::SceneObject& magic);
    void UpdateMore() override;
    void SetMagicSkillState(bool isAllowed);
    void DoMagic();
    void ShowMagicTimer(bool isShown) const;
    engine::SceneObject* MagicPart(const char* path) const;

    engine::Ref<engine::SceneObject> m_head;
    engine::Ref<engine::SceneObject> m_MagicObject;
    std::unique_ptr<UIEnergyEffect> m_MagicEffect; // none when there is nothing to press
    bool m_CanReleaseMagicSkill = true;
};
