#include "activity/centre/ActivityTimeCD.h"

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
