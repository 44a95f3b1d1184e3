/*
 * Registers a shake component with four fields: a delay, a count, a position and a curve. Resume
 * and update leave the transform still.
 */
#include "battle/skills/ShakeTransform.h"

COMPONENT_TYPE(ShakeTransform)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("delay", &ShakeTransform::delay)
        .Field("shakeCount", &ShakeTransform::shakeCount)
        .Field("shakePosition", &ShakeTransform::shakePosition)
        .Field("shakeCurve", &ShakeTransform::shakeCurve);
}

void ShakeTransform::OnResume() {}

void ShakeTransform::OnUpdate(float) {}
