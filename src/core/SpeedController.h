#pragma once

#include "engine/scene/Component.h"

#include <vector>

/// Plays a schedule of game speeds.
class SpeedController : public engine::Component
{
    COMPONENT(SpeedController, engine::Component)

public:
    /// Scaled seconds since the first frame, and the time scale from then on. The last but one brings back the normal
    /// speed, whatever it says.
    std::vector<engine::Vec2> SpeedStep;

    void OnFrame() override;

private:
    float m_time = 0;
    size_t m_step = 0;
};
