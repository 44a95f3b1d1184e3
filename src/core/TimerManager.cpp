/*
 * Runs repeating timers from a list and single calls from routines. OnFrame walks the list, lets
 * Advance count each timer up and call its target, and erases those marked with delete_. Removing
 * a timer just sets that mark, so until the next frame's walk it can be taken back by resuming or
 * adding the timer again. Single calls don't touch the list: RunTask waits out the delay and then
 * looks at the task's flag.
 */
#include "core/TimerManager.h"

#include "core/AppFacade.h"
#include "core/SafeRun.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace GameFramework
{

COMPONENT_TYPE(TimerManager) {}

// In real time startTime is the clock's reading at construction; in scaled time it starts as a
// count of 0, which Advance raises.
TimerInfo::TimerInfo(std::function<void()> target, float interval, float finishTime, bool inRealTime)
    : interval(interval), finishTime(finishTime), inRealTime(inRealTime),
      startTime(inRealTime ? engine::Clock::RealTime() : 0), target(std::move(target))
{
}

TimerManager* TimerManager::Instance()
{
    return AppFacade::Instance().GetManager<TimerManager>(ManagerName::Timer);
}

RemovalAction TimerManager::AddTimerEvent(const std::shared_ptr<TimerInfo>& info)
{
    if (!info)
    {
        engine::Log::Error("[TimerManager] can not add a null timerinfo object!");
        return {};
    }
    if (info->interval == 0)
    {
        engine::Log::Error("[TimerManager] can not add a timerinfo object, when it's interval is 0!");
        return {};
    }
    info->delete_ = false; // it may have been removed in this very frame
    // A timer listed twice would advance twice a frame.
    if (!Holds(info))
    {
        m_TimerEventList.push_back(info);
    }
    return RemovalAction::Marking<TimerInfo>(info, &TimerInfo::delete_);
}

void TimerManager::RemoveTimerEvent(const std::shared_ptr<TimerInfo>& info)
{
    if (!info)
    {
        engine::Log::Error("[TimerManager] can not remove a null timerinfo object!");
    }
    else if (Holds(info))
    {
        info->delete_ = true;
    }
}

void TimerManager::ResumeTimerEvent(const std::shared_ptr<TimerInfo>& info)
{
    // A null timer is simply not found, since AddTimerEvent lets none into the list.
    if (Holds(info))
    {
        info->delete_ = false;
    }
}

void TimerManager::StopTimerEvent(const std::shared_ptr<TimerInfo>& info)
{
    if (Holds(info))
    {
        info->stop = true;
    }
}

void TimerManager::CleanAllTimerEvent()
{
    m_TimerEventList.clear();
}

bool TimerManager::Holds(const std::shared_ptr<TimerInfo>& info) const
{
    return std::find(m_TimerEventList.begin(), m_TimerEventList.end(), info) != m_TimerEventList.end();
}

std::shared_ptr<TimerTask> TimerManager::CallAtNextFrame(std::function<void()> callEvent,
                                                         std::function<void()> finishEvent)
{
    return CallDelay(0, std::move(callEvent), std::move(finishEvent));
}

std::shared_ptr<TimerTask> TimerManager::CallDelay(float delayTime, std::function<void()> callEvent,
                                                   std::function<void()> finishEvent)
{
    auto task = std::make_shared<TimerTask>(std::move(finishEvent));
    StartRoutine(RunTask(delayTime, task, std::move(callEvent)));
    return task;
}

// Takes its parameters by value, because the routine goes on after the caller's own variables are
// gone.
engine::Routine TimerManager::RunTask(float delayTime, std::shared_ptr<TimerTask> task, std::function<void()> callEvent)
{
    co_await engine::Seconds(delayTime);
    // The flag is read after the wait, so a cancelled task still sits out its delay before the
    // finish event comes.
    if (task->m_IsRuning && callEvent)
    {
        callEvent();
    }
    if (task->m_OnFinishEvent)
    {
        task->m_OnFinishEvent();
    }
}

void TimerManager::OnFrame()
{
    // Timers come and go in the calls; new ones stand behind those that are still to be visited.
    for (size_t i = m_TimerEventList.size(); i-- > 0;)
    {
        // A target may have emptied the list through CleanAllTimerEvent, which leaves i beyond its
        // end.
        if (i >= m_TimerEventList.size())
        {
            continue;
        }
        // A copy of the pointer keeps the timer alive while its own target clears the list.
        const std::shared_ptr<TimerInfo> info = m_TimerEventList[i];
        if (info->delete_)
        {
            // Walking from the back, this shifts just entries behind i, so none that is still to
            // be visited gets skipped.
            m_TimerEventList.erase(m_TimerEventList.begin() + static_cast<ptrdiff_t>(i));
        }
        else if (!info->stop)
        {
            Advance(*info);
        }
    }
}

void TimerManager::Advance(TimerInfo& info)
{
    const float frameTime = info.inRealTime ? engine::Clock::UnscaledFrameTime() : engine::Clock::FrameTime();
    if (!info.inRealTime)
    {
        // While game time stands still a scaled timer neither ages nor fires, even if its interval
        // is already full.
        if (frameTime <= 0)
        {
            return;
        }
        info.startTime += frameTime;
    }
    info.passTime += frameTime;
    if (info.passTime >= info.interval)
    {
        // The rest is carried over: with interval 1, 0.95 passed and a frame of 0.1, it fires and
        // keeps 0.05. It fires once a frame at most, so a frame of 2.5 from 0 leaves 1.5 and the
        // next frame fires again. Subtracted before the call, so that a target which sets passTime
        // to 0 has the last word.
        info.passTime -= info.interval;
        SafeRun("calling a timer", info.target);
        ++info.tick;
    }
    // Checked after the call, so a timer whose interval and finish time fall in the same frame
    // still fires before it is marked.
    const float lived = info.inRealTime ? engine::Clock::RealTime() - info.startTime : info.startTime;
    if (info.finishTime > 0 && lived >= info.finishTime)
    {
        info.delete_ = true;
    }
}

} // namespace GameFramework
