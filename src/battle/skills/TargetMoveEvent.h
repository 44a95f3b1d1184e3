#pragma once

#include "battle/skills/MoveEvent.h"

/// Base of the movements towards the skill's one target. Without a target nobody moves.
class TargetMoveEvent : public MoveEvent
{
    COMPONENT(TargetMoveEvent, MoveEvent)

public:
    void SetTarget(Character& target, std::weak_ptr<const BaseEffect> effect);

protected:
    TargetMoveEvent() = default;

    /// Both units are there; called once, when the effect is first seen on its unit.
    virtual void initMove(Character& owner, Character& target) = 0;
    /// Not while the unit is paused.
    virtual void OnMove(Character& owner, float deltaTime) = 0;

    void OnUpdate(float deltaTime) final;
    void OnPause() override;

private:
    engine::Ref<Character> m_owner;
    engine::Ref<Character> m_target;
};
