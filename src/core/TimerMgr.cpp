/*
 * Update first drops the timers that are over, then counts the others up and calls those that are
 * due.
 */
#include "core/TimerMgr.h"

#include "core/SafeRun.h"
#include "engine/time/Clock.h"

#include <utility>

RemovalAction TimerMgr::AddTimer(std::function<void()> tick, float tickTime, bool bOnce)
{
    const auto timer = std::make_shared<CTimer>(CTimer{std::move(tick), tickTime, bOnce});
    m_Keys.push_back(timer);
    return RemovalAction::Marking<CTimer>(timer, &CTimer::isOver);
}

void TimerMgr::Update()
{
    std::erase_if(m_Keys, [](const auto& timer) { return timer->isOver; });
    // Timers added during a call are missing from this copy and start counting in the next Update.
    const auto timers = m_Keys; // the owner may end in a call
    for (const std::shared_ptr<CTimer>& timer : timers)
    {
        timer->m_fDeltaTime += engine::Clock::FrameTime();
        if (!timer->isOver && timer->m_fDeltaTime > timer->m_fTickTime)
        {
            // The excess is dropped: with a tickTime of 1 and frames of 0.3 it fires at 1.2 and
            // begins again at 0.
            timer->m_fDeltaTime = 0;
            // Set before the call; afterwards it would undo a removal made inside Tick.
            timer->isOver = timer->bOnce;
            SafeRun("calling a timer", timer->Tick);
        }
    }
}
