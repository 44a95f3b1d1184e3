/*
 * Declares a rush with the same private state as TargetMoveNearest, but set by a distance to cover
 * instead of a gap to leave.
 */
#pragma once

#include "battle/skills/MoveEvent.h"
#include "battle/skills/MoveWraper.h"

#include <optional>

/// Carries its unit a fixed way towards the target, along the battle's axis.
class TargetMoveRush : public MoveEvent
{
    COMPONENT(TargetMoveRush, MoveEvent)

public:
    float m_move_delay = 0.2f;
    float m_move_time = 0.25f;
    float m_x_acc_time = 0.2f;
    // The length of the way, 1 by default. It does not depend on how far off the target is.
    float RushDistance = 1;

    void SetTarget(Character& target, std::weak_ptr<const BaseEffect> effect);

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    void initMove();

    engine::Ref<Character> m_owner;
    engine::Ref<Character> m_target;
    float m_delayTimeCount = 0;
    float m_elapsedTime = 0;
    // Empty in a new component, so code must test it before use; reading an empty optional is
    // undefined behaviour.
    std::optional<MoveWraper> m_moveWraper;
};
