#pragma once

#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>

namespace MultiTasks
{

/// A countdown as its callback sees it.
class TimingController
{
public:
    /// Seconds since its start.
    float getDuration() const { return static_cast<float>(m_counter) * m_duration; }
    float getTotal() const { return m_total; }
    void resetTotalSecond(float totalSecond) { m_total = totalSecond; }
    /// Whether this is its last call.
    bool willTimeOut() const { return m_total < getDuration(); }
    int32_t getCount() const { return m_counter; }

private:
    friend class TimingEventGenerator;
    TimingController(float total, float duration) : m_duration(duration), m_total(total) {}

    int32_t m_counter = 0;
    const float m_duration; // of a tick
    float m_total;
};

/// Countdowns: every tick they call, until their time is over or the result is called.
class TimingEventGenerator
{
public:
    using Callback = std::function<void(TimingController&)>;

    /// Ticks by the wall clock (realTime) or in unscaled time. The last call comes with the first tick after the total.
    /// runFirstTime also calls at once, with a count of 0.
    static RemovalAction Schedule(float totalSecond, float timingDurationSec, Callback act, bool realTime,
                                  bool runFirstTime);
    /// In unscaled time. A looping one never ends by itself: its total grows whenever it is nearly over.
    static RemovalAction func(float DefaultTime, float TimeDuration, Callback callback, bool isLoop);
};

} // namespace MultiTasks
