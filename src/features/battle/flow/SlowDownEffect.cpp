/*
 * Starts slow motion and ends it again after a span counted in unscaled frame time, which the slow
 * rate does not stretch.
 */
#include "battle/flow/SlowDownEffect.h"

#include "core/TimeScale.h"
#include "engine/time/Clock.h"

SlowDownEffect::~SlowDownEffect() = default;

void SlowDownEffect::SetTimeAndRate(float seconds, float rate)
{
    if (!m_isActive)
    {
        m_totalTime = seconds;
        m_rate = rate;
        Began();
    }
}

void SlowDownEffect::Began()
{
    m_time = 0;
    m_isActive = true;
    TimeScale::StartSlowMotion(m_rate);
}

void SlowDownEffect::Ended()
{
    m_isActive = false;
    TimeScale::EndSlowMotion();
}

void SlowDownEffect::Update()
{
    // This frame's time is added after the check, so the end comes one Update after the total was
    // exceeded.
    if (m_isActive && m_time > m_totalTime)
    {
        Ended();
    }
    m_time += engine::Clock::UnscaledFrameTime();
}
