#pragma once

#include "battle/skills/TargetMoveForward.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"

class Character;

/// Moves a unit along a straight line on the field, as a skill wants it.
class MoveWraper
{
public:
    MoveWraper(engine::Vec3 goal, Character& unit, const TargetMoveForward& curve);

    /// Seconds since the move began.
    void OnUpdate(float elapsedTime);

private:
    engine::Ref<Character> m_unit;
    TargetMoveForward m_curve;
    engine::Vec3 m_start{0};
    engine::Vec3 m_direction{0};
};
