#pragma once

#include "engine/scene/Component.h"

/// Gives its object back to the battle pool after so many seconds of scaled time. Each activation begins anew.
class LifeCycleController : public engine::Component
{
    COMPONENT(LifeCycleController, engine::Component)

public:
    float LifeCycleDuration = 0;

    void OnEnabled() override { m_timeDelta = 0; }
    void OnFrame() override;

private:
    float m_timeDelta = 0;
};
