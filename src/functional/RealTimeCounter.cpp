/*
 * Runs actions at set times of the system clock. Subscribe and Schedule check their arguments and
 * pass the action to one WallClock component on the host of UIThreadEventMgr, which is made when
 * first needed. In a frame it moves m_now on, runs what is due and then drops the cancelled tasks.
 * Cancelling only marks the task, so a task may be cancelled while the list is being walked.
 */
#include "functional/RealTimeCounter.h"

#include "core/GameDebug.h"
#include "core/SafeRun.h"
#include "core/UIThreadEventMgr.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "util/Numbers.h"

#include <algorithm>
#include <chrono>
#include <memory>
#include <vector>

namespace MultiTasks
{

namespace
{

using Milliseconds = std::chrono::milliseconds;
using TimePoint = std::chrono::system_clock::time_point;

struct RealTimeTask
{
    std::function<void()> act;
    TimePoint time;
    Milliseconds timeUnit; // between two calls; 0 for a single one
    bool isCancel = false;
};

class WallClock : public engine::Component
{
    COMPONENT(WallClock, engine::Component)

public:
    RemovalAction Add(std::function<void()> act, Milliseconds time, bool isLoop)
    {
        // The time counts from m_now, which is the time of the latest frame and not that of the
        // call.
        const auto task =
            std::make_shared<RealTimeTask>(RealTimeTask{std::move(act), m_now + time, isLoop ? time : Milliseconds(0)});
        m_tasks.push_back(task);
        return RemovalAction::Marking<RealTimeTask>(task, &RealTimeTask::isCancel);
    }

    void OnFrame() override
    {
        const float realTime = engine::Clock::RealTime();
        const float passed = realTime - m_realTime;
        m_realTime = realTime;
        // A clock that was set back to before the start can't be trusted.
        const TimePoint now = engine::Clock::Now();
        // The other branch adds the real time that has passed to the former m_now, so due times
        // still come nearer.
        m_now = now > m_start ? now : m_now + Milliseconds(ToInt<int64_t>(passed * 1000));

        // A clock that was set forward must not cost a year of calls in one frame.
        const int64_t mostCalls = 1 + ToInt<int64_t>(passed / ShortestPeriod);
        // The count is taken first, so a task that an action adds waits for the next frame. An
        // index stays good when push_back moves the vector.
        for (size_t i = 0, count = m_tasks.size(); i < count; ++i)
        {
            RunDue(m_tasks[i], mostCalls);
        }
        std::erase_if(m_tasks, [](const auto& task) { return task->isCancel; });
    }

private:
    static constexpr float ShortestPeriod = 0.02f;

    // Holds the task by value, as its action may add tasks and so move the vector's elements.
    void RunDue(std::shared_ptr<RealTimeTask> task, int64_t mostCalls) const
    {
        for (int64_t calls = 0; calls < mostCalls && !task->isCancel && task->time <= m_now; ++calls)
        {
            // Marked before the call, so a single task leaves the loop after one round.
            task->isCancel = task->timeUnit.count() == 0;
            // Builds on the planned time: with a period of 1000 ms, a call due at 5000 and made at
            // 5030 is followed by one due at 6000. What mostCalls cuts off stays due for later
            // frames.
            task->time += task->timeUnit;
            SafeRun("running a task by the wall clock", task->act);
        }
    }

    const TimePoint m_start = engine::Clock::Now();
    TimePoint m_now = m_start;
    float m_realTime = engine::Clock::RealTime();
    std::vector<std::shared_ptr<RealTimeTask>> m_tasks;
};
COMPONENT_TYPE(WallClock)
{
    type.Group(engine::FrameGroup::Services);
}

WallClock* TheClock()
{
    const engine::Component* host = UIThreadEventMgr::Host();
    return host ? host->Owner()->GetOrAdd<WallClock>() : nullptr;
}

RemovalAction Add(std::function<void()> act, int64_t milliseconds, bool isLoop)
{
    WallClock* clock = TheClock();
    return clock ? clock->Add(std::move(act), Milliseconds(milliseconds), isLoop) : RemovalAction();
}

bool IsLegal(const std::function<void()>& act, bool isTimeLegal)
{
    if (!act || !isTimeLegal)
    {
        GameDebug::LogError("Illegal Argument: null action or negative time");
        return false;
    }
    return true;
}

} // namespace

void RealTimeCounter::Init()
{
    TheClock();
}

RemovalAction RealTimeCounter::Subscribe(std::function<void()> act, int32_t loopTimeMillisecond)
{
    return IsLegal(act, loopTimeMillisecond > 0) ? Add(std::move(act), loopTimeMillisecond, true) : RemovalAction();
}

RemovalAction RealTimeCounter::Schedule(std::function<void()> act, float seconds)
{
    return IsLegal(act, seconds > 0) ? Add(std::move(act), ToInt<int64_t>(seconds * 1000.0), false) : RemovalAction();
}

} // namespace MultiTasks
