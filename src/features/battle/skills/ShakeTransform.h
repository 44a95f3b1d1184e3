#pragma once

#include "battle/skills/TemplateEvent.h"
#include "engine/anim/Curve.h"
#include "engine/base/Math.h"

#include <cstdint>

/// Shakes the unit that bears the effect.
class ShakeTransform : public TemplateEvent
{
    COMPONENT(ShakeTransform, TemplateEvent)

public:
    float delay = 0;
    int32_t shakeCount = 4;
    engine::Vec3 shakePosition{0.1f, 0, 0}; // x and y are exchanged
    engine::Curve shakeCurve{{{.time = 0, .value = 1}, {.time = 1, .value = 1}}};

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;

private:
    bool m_haveEffect = false;
};
