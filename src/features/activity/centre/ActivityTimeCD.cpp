#include "activity/centre/ActivityTimeCD.h"

#include "engine/time/Clock.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(ActivityTimeCD) {}

bool ActivityTimeCD::ResetCDTime(int32_t time, std::function<void(int32_t)> callback, std::function<void()> endCallback)
{
    ClearCDTime();
    if (time < 0)
    {
        return false;
    }
    m_CDTime = time;
    m_callback = std::move(callback);
    m_endCallback = std::move(endCallback);
    Resume();
    return true;
}

void ActivityTimeCD::Resume()
{
    ClearCDTime();
    m_callback(m_CDTime);
    CallRepeatedly("Tick", 1, 1, [this] { Tick(); });
}

void ActivityTimeCD::ClearCDTime()
{
    CancelCalls("Tick");
}

/// No frame runs meanwhile, but the time that is counted goes on.
void ActivityTimeCD::OnApplicationPaused(bool isPaused)
{
    const int64_t now = engine::Clock::NowMilliseconds();
    if (isPaused)
    {
        m_pausedAt = now;
        return;
    }
    const int64_t passed = std::max<int64_t>((now - m_pausedAt) / 1000, 0); // the clock may have been set back
    m_CDTime = static_cast<int32_t>(std::max<int64_t>(m_CDTime - passed, 0));
}

void ActivityTimeCD::Tick()
{
    if (m_CDTime >= 1)
    {
        return m_callback(--m_CDTime);
    }
    ClearCDTime();
    if (m_endCallback)
    {
        m_endCallback();
    }
}
