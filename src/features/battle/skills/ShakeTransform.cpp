/*
 * Starts one shake each time the component is resumed, on its first update, and leaves the delay
 * and the count to CameraShakeForLogic.
 */
#include "battle/skills/ShakeTransform.h"

#include "util/Shake.h"

COMPONENT_TYPE(ShakeTransform)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("delay", &ShakeTransform::delay)
        .Field("shakeCount", &ShakeTransform::shakeCount)
        .Field("shakePosition", &ShakeTransform::shakePosition)
        .Field("shakeCurve", &ShakeTransform::shakeCurve);
}

void ShakeTransform::OnResume()
{
    m_haveEffect = false;
}

void ShakeTransform::OnUpdate(float)
{
    if (!m_haveEffect)
    {
        m_haveEffect = true;
        // x and y change places: a shakePosition of 1, 2, 3 goes in as 2, 1, 3.
        CameraShakeForLogic::Shake(FindRoot(), delay, shakeCount, {shakePosition.y, shakePosition.x, shakePosition.z},
                                   shakeCurve);
    }
}
