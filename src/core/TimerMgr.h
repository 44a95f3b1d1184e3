#pragma once

#include "core/RemovalAction.h"

#include <functional>
#include <memory>
#include <vector>

/// Timers in scaled time that belong to one object and advance with its own frame call.
class TimerMgr
{
public:
    /// Calls each time more than so many seconds have passed, or once. The result removes the timer.
    RemovalAction AddTimer(std::function<void()> tick, float tickTime, bool bOnce);
    /// Once a frame.
    void Update();

private:
    struct CTimer
    {
        std::function<void()> Tick;
        float m_fTickTime;
        bool bOnce;
        float m_fDeltaTime = 0;
        bool isOver = false;
    };
    std::vector<std::shared_ptr<CTimer>> m_Keys;
};
