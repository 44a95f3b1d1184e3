#pragma once

#include "battle/skills/TargetMoveEvent.h"
#include "engine/base/Math.h"

/// Lets its unit rush at the target and tells when it ends, then when those whom it has pushed are tossed up. Those who
/// were hit are tossed up without a rush too.
class TargetRushAllDirection : public TargetMoveEvent
{
    COMPONENT(TargetRushAllDirection, TargetMoveEvent)

public:
    float jumpDelay = 0; // 0: its end isn't told
    float rushSpeed = 1;
    float rushTime = 1;
    float rushDelay = 0;

protected:
    void OnResume() override;
    void initMove(Character& owner, Character& target) override;
    void OnMove(Character& owner, float deltaTime) override;

private:
    float m_timeCal = 0;
    engine::Vec3 m_vectorSpeed{0};
    bool m_isRushing = false;
    bool m_haveSendJumpTime = false;
};
