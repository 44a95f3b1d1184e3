#pragma once

#include "battle/skills/MoveWraper.h"
#include "battle/skills/TargetMoveEvent.h"

#include <optional>

/// Carries its unit up to the target.
class TargetMoveNearest : public TargetMoveEvent
{
    COMPONENT(TargetMoveNearest, TargetMoveEvent)

public:
    float DelayTime = 0.2f;
    float TotalTime = 0.25f;
    float XAccTime = 0.2f;
    float Difference = 0.25f; // the gap that stays between them

protected:
    void OnResume() override;
    void initMove(Character& owner, Character& target) override;
    void OnMove(Character& owner, float deltaTime) override;

private:
    Timer m_timer;
    std::optional<MoveWraper> m_moveWraper; // none without a target
};
