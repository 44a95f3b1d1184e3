/*
 * Registers the four tuning values of the rush in the Effects frame group. Setting a target and
 * the frame calls leave the unit in place.
 */
#include "battle/skills/TargetMoveRush.h"

COMPONENT_TYPE(TargetMoveRush)
{
    // The keys mix two styles, m_move_delay beside RushDistance. They must match whatever names
    // the fields are looked up by.
    type.Group(engine::FrameGroup::Effects)
        .Field("m_move_delay", &TargetMoveRush::m_move_delay)
        .Field("m_move_time", &TargetMoveRush::m_move_time)
        .Field("m_x_acc_time", &TargetMoveRush::m_x_acc_time)
        .Field("RushDistance", &TargetMoveRush::RushDistance);
}

void TargetMoveRush::SetTarget(Character&, std::weak_ptr<const BaseEffect>) {}

void TargetMoveRush::OnResume() {}

void TargetMoveRush::OnUpdate(float) {}

void TargetMoveRush::OnPause() {}

void TargetMoveRush::initMove() {}
