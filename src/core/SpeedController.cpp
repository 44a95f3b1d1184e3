/*
 * Each frame compares the scaled time played so far with the next entry's x and passes at most one
 * entry on to TimeScale.
 */
#include "core/SpeedController.h"

#include "core/TimeScale.h"
#include "engine/time/Clock.h"

COMPONENT_TYPE(SpeedController)
{
    type.Field("SpeedStep", &SpeedController::SpeedStep);
}

void SpeedController::OnFrame()
{
    if (m_step >= SpeedStep.size())
    {
        return;
    }
    if (const engine::Vec2 step = SpeedStep[m_step]; step.x <= m_time)
    {
        ++m_step;
        if (m_step + 1 == SpeedStep.size())
        {
            TimeScale::EndSlowMotion();
        }
        else
        {
            TimeScale::StartSlowMotion(step.y);
        }
    }
    // Added after the check, so an entry at 0 takes effect in the first frame.
    m_time += engine::Clock::FrameTime();
}
