#include "battle/flow/FrameTimers.h"

#include "engine/time/Clock.h"

using engine::Clock;

void UpdateExecuter::OnUpdate()
{
    if (m_isPaused)
    {
        return;
    }
    if (m_duration >= 0)
    {
        m_timeCount += Clock::FrameTime();
    }
    if (IsExpired())
    {
        m_callback = nullptr;
    }
    else if (m_callback)
    {
        m_callback();
    }
}

void DelayExecuter::OnUpdate(float deltaTime)
{
    if (m_isFired)
    {
        return;
    }
    m_timeCount += deltaTime;
    if (m_timeCount > m_delayTime)
    {
        m_isFired = true;
        m_callback();
    }
}

namespace battle
{

void RealTimeCounter::Reset()
{
    m_deltaTime = 0;
    ResetCount();
}

void RealTimeCounter::ResetCount()
{
    m_lastTime = Clock::RealTime();
}

bool RealTimeCounter::isTimesUP() const
{
    // The later it is, the coarser the clock's number. Without this the same fight would take a frame more or less.
    constexpr float Rounding = 0.002f;
    return Clock::RealTime() - m_lastTime > m_deltaTime + Rounding;
}

} // namespace battle
