#pragma once

#include "battle/skills/MoveWraper.h"
#include "battle/skills/TargetMoveEvent.h"

#include <optional>

/// Carries its unit a fixed way towards the target, along the battle's axis.
class TargetMoveRush : public TargetMoveEvent
{
    COMPONENT(TargetMoveRush, TargetMoveEvent)

public:
    float m_move_delay = 0.2f;
    float m_move_time = 0.25f;
    float m_x_acc_time = 0.2f;
    float RushDistance = 1;

protected:
    void OnResume() override;
    void initMove(Character& owner, Character& target) override;
    void OnMove(Character& owner, float deltaTime) override;

private:
    Timer m_timer;
    std::optional<MoveWraper> m_moveWraper; // none without a target
};
