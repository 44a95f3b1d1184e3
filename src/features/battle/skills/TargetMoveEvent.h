#pragma once

#include "battle/skills/MoveEvent.h"

/// Base of the movements towards the skill's one target. When the skill has none, or several, nobody moves.
class TargetMoveEvent : public MoveEvent
{
    COMPONENT(TargetMoveEvent, MoveEvent)

public:
    void SetTarget(Character& target, std::weak_ptr<const BaseEffect> effect);

protected:
    TargetMoveEvent() = default;

    /// Called once, when the effect is first seen on its unit; never without a target.
    virtual void initMove(Character& owner, Character& target) = 0;
    /// Not while the unit is paused.
    virtual void OnMove(Character& owner, float deltaTime) = 0;

    void OnUpdate(float deltaTime) final;
    void OnPause() override;

private:
    engine::Ref<Character> m_owner;
    engine::Ref<Character> m_target;
};
