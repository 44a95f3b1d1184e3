/*
 * Declares an approach with its tuning values in public and the state of one run in private: two
 * units, two counters and a MoveWraper.
 */
#pragma once

#include "battle/skills/MoveEvent.h"
#include "battle/skills/MoveWraper.h"

#include <optional>

/// Carries its unit up to the target.
class TargetMoveNearest : public MoveEvent
{
    COMPONENT(TargetMoveNearest, MoveEvent)

public:
    // These four are bound by member pointer in the .cpp, so a rename must be made in both places.
    float DelayTime = 0.2f;
    float TotalTime = 0.25f;
    float XAccTime = 0.2f;
    float Difference = 0.25f; // the gap that stays between them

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
    // Optional because a MoveWraper needs a unit and a curve to be built, and a new component has
    // neither.
    std::optional<MoveWraper> m_moveWraper;
};
