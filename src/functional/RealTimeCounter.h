#pragma once

#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>

namespace MultiTasks
{

/// Runs timed actions by the wall clock, whatever the time scale is. After a pause of the application they are made up
/// for, so that countdowns show the right time at once. For the main thread.
///
/// A missing action or a time that is not above 0 schedules nothing and gives an empty removal action.
class RealTimeCounter
{
public:
    /// Starts the counter with the boot component, unless it runs.
    static void Init();

    /// Every so many milliseconds, for the first time after one period. It does not drift.
    static RemovalAction Subscribe(std::function<void()> act, int32_t loopTimeMillisecond);
    /// Once, after so many seconds.
    static RemovalAction Schedule(std::function<void()> act, float seconds);
};

} // namespace MultiTasks
