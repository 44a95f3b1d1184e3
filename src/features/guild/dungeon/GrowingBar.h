#pragma once

#include "engine/scene/Component.h"

/// Makes the bar that it sits on grow before the player's eyes, step by step. The last step may pass the value.
class GrowingBar : public engine::Component
{
    COMPONENT(GrowingBar, engine::Component)

public:
    struct Pace
    {
        float step = 0;
        float seconds = 0; // from one step to the next
    };
    /// From nothing.
    void GrowTo(float value, Pace pace);

    void OnFrame() override;

private:
    float m_value = 0;
    Pace m_pace;
    float m_time = 0; // since the last step
};
