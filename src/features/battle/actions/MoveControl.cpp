/*
 * Moves a unit a little each frame, either towards a point or along a direction, unless it is
 * stopped or its Paused flag is set. Both ways work out a wanted position and hand it to
 * applyPosition.
 */
#include "battle/actions/MoveControl.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/units/Character.h"
#include "engine/time/Clock.h"

using engine::Vec3;

void MoveControl::SetDirection(Vec3 direction)
{
    m_direction = engine::Normalized(direction);
}

void MoveControl::Stop()
{
    // Direction, speed and type are kept, so after Run a directed move goes on as before, while a
    // move to a position waits for a new target.
    m_isStopped = true;
    m_targetPos = Vec3(0);
}

void MoveControl::OnUpdate()
{
    if (m_isStopped || m_owner.GetBattle().statusPool.GetStatus(m_owner, CharacterStatus::Paused))
    {
        return;
    }
    const float frameTime = engine::Clock::FrameTime();
    switch (m_type)
    {
    case MoveType::MOVE_TO_POSITION:
        PositionTypeMove(frameTime);
        break;
    case MoveType::MOVE_TO_DIRECTION:
        DirectionTypeMove(frameTime);
        break;
    }
}

void MoveControl::PositionTypeMove(float frameTime)
{
    if (engine::NearlyEqual(m_targetPos, Vec3(0)))
    {
        return;
    }
    const Vec3 way = m_targetPos - m_owner.Position();
    // At x = 9.9, facing +x, a step of 0.2 towards 10 asks for 10.1; next frame the way is -0.1
    // and the move ends. This relies on the unit facing its target.
    if (glm::dot(m_owner.Owner()->Forward(), way) < 0)
    {
        m_targetPos = Vec3(0); // it is there, or a little past it
        return;
    }
    applyPosition(m_owner.Position() + engine::Normalized(way) * m_speed * frameTime);
}

void MoveControl::DirectionTypeMove(float frameTime)
{
    applyPosition(m_owner.Position() + m_direction * m_speed * frameTime);
}

void MoveControl::applyPosition(Vec3 position)
{
    constexpr float AtOnce = 0;
    m_owner.Owner()->SetPosition(
        engine::SmoothDamp(m_owner.Position(), position, m_velocity, AtOnce, engine::Clock::FrameTime()));
}
