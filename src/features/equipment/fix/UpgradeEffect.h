#pragma once

#include "engine/scene/Component.h"

/// What a fix-equip's picture does when it rises by a level: sparks, a word, a sound.
class UpgradeEffect : public engine::Component
{
    COMPONENT(UpgradeEffect, engine::Component)

public:
    /// The object's own, added when it is missing.
    static UpgradeEffect* CreateEffectInNode(engine::SceneObject& object);

    /// From the beginning, also while it plays.
    void PlayUpgradeEffect();
    void OnHide();

    void OnWake() override;

private:
    engine::Ref<engine::SceneObject> m_ParticleRoot;
    engine::Ref<engine::SceneObject> m_EffectObject;
};
