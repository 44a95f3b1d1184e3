#pragma once

#include "battle/skills/MoveEvent.h"
#include "battle/skills/TargetMoveForward.h"
#include "engine/base/Math.h"

/// Knocks its unit back and up.
class TargetMove : public MoveEvent
{
    COMPONENT(TargetMove, MoveEvent)

public:
    float m_move_delay = 0;
    float m_move_time = 0;
    float m_move_x = 0;
    float m_x_acc_time = 0.3f;
    float m_move_height = 0; // of the model alone
    float m_h_acc_time = 0.3f;

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    void initMove();
    /// Nothing for a unit that stands beyond the wall on this side.
    float adjustMoveX(float distance, bool isPositiveSide) const;
    void MoveTo(float elapsedTime);

    engine::Ref<Character> m_owner; // none when it isn't moved
    Timer m_timer;
    engine::Vec3 m_oriPosition{0};
    TargetMoveForward m_forward;
    TargetMoveHeight m_height;
    float m_moveDirect = 1;
    bool m_heightReseted = false;
};
