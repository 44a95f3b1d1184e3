#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>

/// On an effect: how it binds to a unit.
class FxBindInfo : public engine::Component
{
    COMPONENT(FxBindInfo, engine::Component)

public:
    std::string bindpoint; // bone
    bool followBindpoint = true;
    bool initPos = true; // what it takes from the bone
    bool initRot = true;
    bool initScale = true;                     // its particles too
    bool initForward = true;                   // looks where the unit does
    bool followPositionOnScenceChange = false; // follows the unit only while that is away in its skill's own scene
    bool noRotation = false;                   // doesn't turn with the unit
    bool applyMirrorWhenEnemy = false;

    /// Takes its place at the bone, or at the unit when there is none.
    void Init(engine::SceneObject* target, engine::SceneObject* bone, bool isEnemy);

    void OnFrame() override;

private:
    void BindToBone(engine::SceneObject& bone);
    void ScaleParticles(float scale);

    engine::Ref<engine::SceneObject> m_target;
    engine::Quat m_oriRotation{1, 0, 0, 0};
    engine::Vec3 m_oriPosition{0};
    float m_particleScale = 1; // that its particles have: the effect may come from the pool
};
