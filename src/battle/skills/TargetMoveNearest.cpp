/*
 * Registers the four tuning values of the approach in the Effects frame group. Setting a target
 * and the frame calls leave both units in place.
 */
#include "battle/skills/TargetMoveNearest.h"

COMPONENT_TYPE(TargetMoveNearest)
{
    // Only the public values are registered. The counters, unit references and MoveWraper are
    // state of a running move and stay out.
    type.Group(engine::FrameGroup::Effects)
        .Field("DelayTime", &TargetMoveNearest::DelayTime)
        .Field("TotalTime", &TargetMoveNearest::TotalTime)
        .Field("XAccTime", &TargetMoveNearest::XAccTime)
        .Field("Difference", &TargetMoveNearest::Difference);
}

void TargetMoveNearest::SetTarget(Character&, std::weak_ptr<const BaseEffect>) {}

void TargetMoveNearest::OnResume() {}

void TargetMoveNearest::OnUpdate(float) {}

void TargetMoveNearest::OnPause() {}

void TargetMoveNearest::initMove() {}
