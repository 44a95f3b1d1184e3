/*
 * Keeps the moment when the interval began and compares the real-time clock with it on request.
 * Nothing runs in between, so an end goes unnoticed until the owner asks.
 */
#include "core/MyTimer.h"

#include "engine/time/Clock.h"

#include <algorithm>

namespace ClientUtils
{

void MyTimer::Startup(float seconds)
{
    m_interval = seconds;
    Update();
}

void MyTimer::Update()
{
    m_updateTime = engine::Clock::RealTime();
}

void MyTimer::Clear()
{
    *this = MyTimer();
}

bool MyTimer::IsTimeOut(float seconds) const
{
    return engine::Clock::RealTime() >= m_updateTime + seconds;
}

bool MyTimer::ToNextTime(float seconds)
{
    const bool isOver = IsTimeOut(seconds);
    if (isOver)
    {
        Update();
    }
    return isOver;
}

bool MyTimer::ToNextTick(float seconds)
{
    if (!IsTimeOut(seconds))
    {
        return false;
    }
    // Adding the interval keeps the ticks in step: begun at 10 with 2 seconds and asked at 12.5,
    // it begins again at 12 and is next due at 14. From 14 on it begins at the current time, so
    // missed ticks don't follow in a burst.
    if (IsTimeOut(2 * seconds))
    {
        Update();
    }
    else
    {
        m_updateTime += seconds;
    }
    return true;
}

bool MyTimer::TimeOver()
{
    const bool isOver = IsActive() && IsTimeOut();
    if (isOver)
    {
        Clear();
    }
    return isOver;
}

float MyTimer::GetRemain() const
{
    return std::clamp(m_interval - (engine::Clock::RealTime() - m_updateTime), 0.0f, std::max(m_interval, 0.0f));
}

void MyTimer::IncInterval(float seconds, float limit)
{
    m_interval = std::max(m_interval + seconds, limit);
}

void MyTimer::DecInterval(float seconds, float limit)
{
    m_interval = std::min(m_interval - seconds, limit);
}

} // namespace ClientUtils
