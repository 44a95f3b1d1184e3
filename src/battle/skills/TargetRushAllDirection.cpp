/*
 * Registers the speed, time and two delays of a rush in the Effects frame group. Its frame calls
 * move nobody.
 */
#include "battle/skills/TargetRushAllDirection.h"

COMPONENT_TYPE(TargetRushAllDirection)
{
    // In an untouched component both delays are 0, while speed and time are 1. The timer, speed
    // vector and flags are not registered.
    type.Group(engine::FrameGroup::Effects)
        .Field("jumpDelay", &TargetRushAllDirection::jumpDelay)
        .Field("rushSpeed", &TargetRushAllDirection::rushSpeed)
        .Field("rushTime", &TargetRushAllDirection::rushTime)
        .Field("rushDelay", &TargetRushAllDirection::rushDelay);
}

void TargetRushAllDirection::SetTarget(Character&, std::weak_ptr<const BaseEffect>) {}

void TargetRushAllDirection::OnResume() {}

void TargetRushAllDirection::OnUpdate(float) {}

void TargetRushAllDirection::OnPause() {}

void TargetRushAllDirection::initMove() {}
