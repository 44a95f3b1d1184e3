#pragma once

#include "battle/skills/MoveEvent.h"
#include "core/RemovalAction.h"
#include "engine/base/Math.h"

/// On a hit's effect, beside a HitDataCache: the rushing attacker pushes its unit along and tosses it up.
class TargetBeenPushed : public MoveEvent
{
    COMPONENT(TargetBeenPushed, MoveEvent)

public:
    float jumpTime = 0.3f;
    float jumpHigh = 1;

protected:
    void OnResume() override;
    void OnReActive() override;
    void OnDestory() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    void Init();
    /// Its unit stands on the ground again.
    void Land();
    void Jump(float deltaTime);
    void Carry();
    /// Above where it would stand otherwise.
    void SetHeight(float height);

    engine::Ref<Character> m_owner;
    engine::Ref<Character> m_source; // who rushes
    engine::Vec3 m_sourceVectorCache{0};
    float m_jumpTimeCal = 0;
    float m_height = 0;
    bool m_isJumping = false;
    bool m_haveStop = false;
    RemovalActions m_listeners; // while it is shown
};
