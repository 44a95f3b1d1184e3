#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

class SpriteAttachItemDisplay;

/// The chosen hero's half of the spirit screen: his six spirits, and what the selected one gives or wants.
class SpriteAttachFullView : public engine::Component
{
    COMPONENT(SpriteAttachFullView, engine::Component)

public:
    void UpdatePanel();

    void OnWake() override;

private:
    void UpdateSpriteAttachItem() const;
    void UpdateSelectedItem() const;
    void UpdateAttr() const;
    void UpdateExpInfo() const;
    void DoSpriteItemUnlockEffect();

    std::vector<engine::Ref<SpriteAttachItemDisplay>> m_spirits;
    engine::Ref<SpriteAttachItemDisplay> m_selected;
    std::string m_hero; // whose locks are opening
};
