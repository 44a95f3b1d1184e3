/*
 * Registers a movement component with a shared delay and time, and with a separate amount and
 * acceleration time for x and for height. Its frame calls move nothing.
 */
#include "battle/skills/TargetMove.h"

COMPONENT_TYPE(TargetMove)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("m_move_delay", &TargetMove::m_move_delay)
        .Field("m_move_time", &TargetMove::m_move_time)
        .Field("m_move_x", &TargetMove::m_move_x)
        .Field("m_x_acc_time", &TargetMove::m_x_acc_time)
        .Field("m_move_height", &TargetMove::m_move_height)
        .Field("m_h_acc_time", &TargetMove::m_h_acc_time);
}

void TargetMove::OnResume() {}

void TargetMove::OnUpdate(float) {}

void TargetMove::OnPause() {}

void TargetMove::initMove() {}

// Gives 0 for any distance and flag, and being const it cannot disturb a move in progress.
float TargetMove::adjustMoveX(float, bool) const
{
    return {};
}
