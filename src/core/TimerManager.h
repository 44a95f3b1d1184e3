#pragma once

#include "core/Manager.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace GameFramework
{

/// A repeating timer. Its owner may change it at any time: `stop` pauses it, `passTime` 0 begins its interval anew.
class TimerInfo
{
public:
    /// Calls the target every `interval` seconds, for `finishTime` seconds or, with 0, without end.
    TimerInfo(std::function<void()> target, float interval, float finishTime = 0, bool inRealTime = false);

    int64_t tick = 0; // times it has fired
    bool stop = false;
    bool delete_ = false; // goes in the next frame
    float interval;
    float passTime = 0; // since it last fired
    float finishTime;
    bool inRealTime; // else in scaled time
    float startTime; // in real time when it began; in scaled time how long it has run
    std::function<void()> target;
};

/// A single call that is still to come.
class TimerTask
{
public:
    explicit TimerTask(std::function<void()> finishEvent) : m_OnFinishEvent(std::move(finishEvent)) {}

    /// The call won't be made; what was to follow it still comes.
    void Cancel() { m_IsRuning = false; }

private:
    friend class TimerManager;
    bool m_IsRuning = true;
    std::function<void()> m_OnFinishEvent;
};

/// The manager "TimeManager": repeating timers, and calls in the next frame or after a delay.
class TimerManager : public Manager
{
    COMPONENT(TimerManager, Manager)

public:
    /// None until the launch has added it.
    static TimerManager* Instance();

    /// The timer begins now; a timer that is there already stays as it is. The result removes it. Refused, with a log
    /// line: no timer, or an interval of 0.
    RemovalAction AddTimerEvent(const std::shared_ptr<TimerInfo>& info);
    /// It goes in the next frame, unless it is resumed before.
    void RemoveTimerEvent(const std::shared_ptr<TimerInfo>& info);
    void ResumeTimerEvent(const std::shared_ptr<TimerInfo>& info);
    /// Pauses it until its `stop` is cleared.
    void StopTimerEvent(const std::shared_ptr<TimerInfo>& info);
    void CleanAllTimerEvent();

    /// finishEvent follows the call, also a cancelled one.
    std::shared_ptr<TimerTask> CallAtNextFrame(std::function<void()> callEvent, std::function<void()> finishEvent = {});
    /// After so many seconds of scaled time.
    std::shared_ptr<TimerTask> CallDelay(float delayTime, std::function<void()> callEvent,
                                         std::function<void()> finishEvent = {});

    void OnFrame() override;

private:
    bool Holds(const std::shared_ptr<TimerInfo>& info) const;
    static void Advance(TimerInfo& info);
    static engine::Routine RunTask(float delayTime, std::shared_ptr<TimerTask> task, std::function<void()> callEvent);

    std::vector<std::shared_ptr<TimerInfo>> m_TimerEventList;
};

} // namespace GameFramework
