/*
 * Holds the settings and the progress of one unit's movement; setters only store values, and the
 * unit moves when OnUpdate is called after Run.
 */
#pragma once

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "util/EnumNames.h"

#include <cstdint>

class Character;

/// Moves a running unit. It never turns it.
class MoveControl
{
public:
    enum class MoveType : int32_t
    {
        MOVE_TO_POSITION,
        MOVE_TO_DIRECTION, // until it is stopped
    };

    explicit MoveControl(Character& owner) : m_owner(owner) {}

    void SetMoveType(MoveType type) { m_type = type; }
    void SetSpeed(float speed) { m_speed = speed; }
    void SetDirection(engine::Vec3 direction);
    void SetTargetPosition(engine::Vec3 position) { m_targetPos = position; }
    /// 0 when there is none; also after it was reached.
    engine::Vec3 GetTargetPosition() const { return m_targetPos; }
    // Needed before the first move, as a new object starts out stopped. Setting a target or
    // direction doesn't start it.
    void Run() { m_isStopped = false; }
    void Stop();
    void OnUpdate();

private:
    void PositionTypeMove(float frameTime);
    void DirectionTypeMove(float frameTime);
    void applyPosition(engine::Vec3 position);

    Character& m_owner;
    float m_speed = 0;
    bool m_isStopped = true;
    // Handed to SmoothDamp on every step, so it has to outlive the frame.
    engine::Vec3 m_velocity{0};
    // Zero means no target, so the origin itself can't be one.
    engine::Vec3 m_targetPos{0};
    engine::Vec3 m_direction{0};
    MoveType m_type = MoveType::MOVE_TO_POSITION;
};
