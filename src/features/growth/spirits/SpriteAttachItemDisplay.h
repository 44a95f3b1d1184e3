#pragma once

#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <cstdint>
#include <string>

/// A spirit of a hero with its level, or the lock on it. A click selects it.
class SpriteAttachItemDisplay : public engine::Component
{
    COMPONENT(SpriteAttachItemDisplay, engine::Component)

public:
    /// A new one for that view.
    static SpriteAttachItemDisplay* Create(engine::SceneObject* parent, ViewID view);

    void UpdateItem(const std::string& hero, int32_t spirit, bool isSelected, bool withArrow);
    void HideLevelLabel() const;
    /// Opens the lock, and then asks for the spirit.
    void DoUnlockEffect();
    void PlayUpgradeEffect() const;
    void HideUpgradeEffect() const;

    void OnWake() override;

private:
    void OnSelected() const;
    void SendUnlock() const;

    int32_t m_spirit = 0;
};
