/*
 * Places a unit on a line from where it stood, as far along as the curve says for the elapsed
 * time.
 */
#include "battle/skills/MoveWraper.h"

#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"

MoveWraper::MoveWraper(engine::Vec3 goal, Character& unit, const TargetMoveForward& curve)
    : m_unit(&unit), m_curve(curve), m_start(unit.Position())
{
    // Keeps the height out of the direction.
    goal.y = m_start.y;
    m_direction = engine::Normalized(goal - m_start);
}

void MoveWraper::OnUpdate(float elapsedTime)
{
    if (m_unit)
    {
        BattlePositionHelper::PlaceOnField(*m_unit, m_start + m_direction * m_curve.GetMoveDistance(elapsedTime));
    }
}
