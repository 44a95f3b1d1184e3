/*
 * A skill button that remembers its own object and its hero's model, and adds a target check and a
 * grey picture at death.
 */
#pragma once

#include "battle/hud/UISkillButton.h"
#include "util/ViewID.h"

#include <cstdint>

/// A hero's button.
class UIHeroComponent : public UISkillButton
{
public:
    /// Made below the object, for its view.
    UIHeroComponent(engine::SceneObject& parent, Character& hero, ViewID view);

    void HeroDie(const Character& hero);
    void SetHeroComponentShow(bool isShown) const;
    void ChangeBindParent(engine::SceneObject& parent) const;
    int32_t GetHeroModelId() const { return m_modelId; }

private:
    void Die() override;
    bool HasTargets() const override;

    engine::Ref<engine::SceneObject> m_object;
    // Also part of the head's object name.
    int32_t m_modelId = 0;
};
