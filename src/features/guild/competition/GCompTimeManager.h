#pragma once

#include "core/PSingleton.h"
#include "core/TimerManager.h"

#include <cstdint>
#include <memory>

/// Counts seconds down, for scripts.
class GCompTimeManager : public PSingleton<GCompTimeManager>
{
public:
    GCompTimeManager();

    int32_t countDown = 0; // seconds left; -1 when it has run out

    void ResetTimer(int32_t seconds);
    /// It stands still from its next second on.
    void StopTimer() { countDown = 0; }
    /// Stops or starts it, as there is something left to count.
    void OpenStopSwitch();

private:
    void TimerUpdate();

    std::shared_ptr<GameFramework::TimerInfo> timerInfo;
    RemovalActions m_registration;
};
