#pragma once

#include "battle/skills/MoveEvent.h"
#include "engine/base/Math.h"

/// Lets its unit rush at the target and tells when it ends, then when those whom it has pushed are tossed up.
class TargetRushAllDirection : public MoveEvent
{
    COMPONENT(TargetRushAllDirection, MoveEvent)

public:
    float jumpDelay = 0;
    float rushSpeed = 1;
    float rushTime = 1;
    float rushDelay = 0;

    void SetTarget(Character& target, std::weak_ptr<const BaseEffect> effect);

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    void initMove();

    engine::Ref<Character> m_owner;
    engine::Ref<Character> m_target;
    float m_timeCal = 0;
    engine::Vec3 m_vectorSpeed{0};
    bool m_isRushing = false;
    bool m_haveSendJumpTime = false;
};
