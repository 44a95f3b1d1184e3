/*
 * Two curves used alike: Init takes three floats, then a lookup takes one. Both lookups give 0.
 */
#include "battle/skills/TargetMoveForward.h"

void TargetMoveForward::Init(float, float, float) {}

float TargetMoveForward::GetMoveDistance(float) const
{
    return {};
}

void TargetMoveHeight::Init(float, float, float) {}

float TargetMoveHeight::GetMoveHeight(float) const
{
    return {};
}
