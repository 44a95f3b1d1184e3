#pragma once

#include "engine/scene/SceneObject.h"

namespace CONFIG_fashion
{
struct PetModelCfg;
}

/// Keeps a pet near its owner. Beside him it stands and, after a while, naps; when he is off it runs after him.
class FollowTarget : public engine::Component
{
    COMPONENT(FollowTarget, engine::Component)

public:
    /// Without a row of the pet's own, the usual distances and speeds count.
    void Init(engine::SceneObject* target, engine::SceneObject* source, const CONFIG_fashion::PetModelCfg* cfg);

    void OnFrame() override;

private:
    enum class State
    {
        Idle,
        Moving,
        Nap,
    };

    /// How far the pet has to go on x and z; both fit into the rest area when it may stand.
    engine::Vec2 Delta() const;
    bool InCircle(engine::Vec2 delta) const;
    void Rest();
    void PlayIdle();
    void MoveTo(engine::Vec2 delta);

    engine::Ref<engine::SceneObject> m_target;
    engine::Ref<engine::SceneObject> m_source;
    State m_state = State::Idle;
    float m_idleTime = 0;

    float m_VerDelta = 0.0001f; // half the depth of the area where it may stand
    float m_HorDelta = 1;       // half its width
    float m_maxIdleTime = 2;    // seconds before a nap
    float m_mainSpeed = 6;      // units per second
    float m_leftLook = -90;     // its turn, in degrees, towards an owner to its left
    float m_rightLook = -20;
};
