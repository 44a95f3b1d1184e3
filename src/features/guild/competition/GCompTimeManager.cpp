/*
 * Counts seconds down on a timer that stops itself. Each tick checks before it subtracts: after
 * ResetTimer(2) two ticks lead to 1 and 0, and the third sets stop and leaves -1.
 */
#include "guild/competition/GCompTimeManager.h"

using GameFramework::TimerInfo;
using GameFramework::TimerManager;

GCompTimeManager::GCompTimeManager() : timerInfo(std::make_shared<TimerInfo>([this] { TimerUpdate(); }, 1.f))
{
    if (TimerManager* const timers = TimerManager::Instance())
    {
        m_registration += timers->AddTimerEvent(timerInfo);
    }
}

void GCompTimeManager::ResetTimer(int32_t seconds)
{
    countDown = seconds;
    OpenStopSwitch();
}

void GCompTimeManager::OpenStopSwitch()
{
    timerInfo->stop = countDown < 1;
}

void GCompTimeManager::TimerUpdate()
{
    OpenStopSwitch();
    --countDown;
}
