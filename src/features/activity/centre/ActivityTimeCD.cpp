#include "activity/centre/ActivityTimeCD.h"

#include "engine/time/Clock.h"
#include "util/TimeUtil.h"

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
    const int64_t end = engine::Clock::NowMilliseconds() + m_CDTime * TimeUtil::ONE_SECOND_MILLIS;
    CallRepeatedly("Tick", 1, 1, [this, end] { Tick(end); });
}

void ActivityTimeCD::ClearCDTime()
{
    CancelCalls("Tick");
}

/// By the wall clock: no frame runs while the phone is put aside, but the time that is counted goes on.
void ActivityTimeCD::Tick(int64_t end)
{
    constexpr int64_t Second = TimeUtil::ONE_SECOND_MILLIS;
    const int64_t left = end - engine::Clock::NowMilliseconds();
    if (left > -Second / 2)
    {
        m_CDTime = static_cast<int32_t>((left + Second / 2) / Second);
        return m_callback(m_CDTime);
    }
    ClearCDTime();
    if (const auto tell = m_endCallback) // it may begin another count
    {
        tell();
    }
}
