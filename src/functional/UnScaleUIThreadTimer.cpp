/*
 * Runs actions after a span of unscaled frame time. Init must come first: it puts an UnscaleTimer
 * on an object that survives scene loads, and scheduling without one is logged and refused. Each
 * frame the timer runs the tasks whose sum of frame times was reached earlier, adds the present
 * frame to the tasks and then drops the cancelled ones.
 */
#include "functional/UnScaleUIThreadTimer.h"

#include "core/AppFacade.h"
#include "core/GameDebug.h"
#include "core/SafeRun.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <memory>
#include <vector>

namespace MultiTasks
{

namespace
{

/// Sums of frame times must not drift: ten frames of 0.1 s are one second.
using TimeSpan = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;

TimeSpan ToTimeSpan(float seconds)
{
    // Rounds to the nearest 100 ns: 0.1f is slightly more than 0.1 but becomes exactly 1,000,000
    // units. The product is formed in double, as a float would lose units in longer times.
    return TimeSpan(std::llround(static_cast<double>(seconds) * TimeSpan::period::den));
}

struct UnscaleTask
{
    std::function<void()> act;
    TimeSpan time;
    bool isLoop;
    TimeSpan acc{};
    bool isCancel = false;
};

class UnscaleTimer : public engine::Component
{
    COMPONENT(UnscaleTimer, engine::Component)

public:
    RemovalAction Schedule(float seconds, std::function<void()> act, bool isLoop)
    {
        const auto task = std::make_shared<UnscaleTask>(UnscaleTask{std::move(act), ToTimeSpan(seconds), isLoop});
        m_queue.push_back(task);
        return RemovalAction::Marking<UnscaleTask>(task, &UnscaleTask::isCancel);
    }

    void OnFrame() override
    {
        const float unscaled = engine::Clock::UnscaledFrameTime();
        const float longest = engine::Clock::LargestFrameTime;
        // A frame longer than twice the largest counts as the largest, so a long halt doesn't make
        // everything due. If the largest were 0.25 s, 0.4 s would count in full and 5 s as 0.25 s.
        const TimeSpan frameTime = ToTimeSpan(unscaled > 2 * longest ? longest : unscaled);
        // Tasks added by an action lie beyond count and get their first share in the next frame.
        for (size_t i = 0, count = m_queue.size(); i < count; ++i)
        {
            Advance(m_queue[i], frameTime);
        }
        std::erase_if(m_queue, [](const auto& task) { return task->isCancel; });
    }

private:
    /// It is called in the frame after the one in which its time is over.
    static void Advance(std::shared_ptr<UnscaleTask> task, TimeSpan frameTime)
    {
        // Checked before this frame is added: with frames of 0.1 s, a task of 1 s is full after
        // ten frames and called in the eleventh.
        if (!task->isCancel && task->acc >= task->time)
        {
            task->isCancel = !task->isLoop;
            // Time beyond the period is dropped, so a loop runs at most once per frame and catches
            // nothing up.
            task->acc = TimeSpan::zero();
            SafeRun("running a task in unscaled time", task->act);
        }
        task->acc += frameTime;
    }

    std::vector<std::shared_ptr<UnscaleTask>> m_queue;
};
COMPONENT_TYPE(UnscaleTimer)
{
    type.Group(engine::FrameGroup::Services);
}

engine::Ref<UnscaleTimer> g_instance;

RemovalAction Add(float seconds, std::function<void()> act, bool isLoop)
{
    // Written as a negation so that NaN is refused too.
    if (!act || !(seconds > 0))
    {
        GameDebug::LogError("Illegal arguments: null act or negative time");
        return {};
    }
    if (!g_instance)
    {
        GameDebug::LogError("There is no timer for unscaled time yet");
        return {};
    }
    return g_instance->Schedule(seconds, std::move(act), isLoop);
}

} // namespace

void UnScaleUIThreadTimer::Init()
{
    if (engine::SceneObject* object = GameFramework::AppFacade::Instance().AppGameManager())
    {
        Init(*object);
    }
}

void UnScaleUIThreadTimer::Init(engine::SceneObject& object)
{
    object.SurviveSceneLoads();
    // Only new tasks go to this timer; an earlier one keeps its own queue.
    g_instance = object.Add<UnscaleTimer>();
}

RemovalAction UnScaleUIThreadTimer::Schedule(float seconds, std::function<void()> act)
{
    return Add(seconds, std::move(act), false);
}

RemovalAction UnScaleUIThreadTimer::ScheduleLoop(float seconds, std::function<void()> act)
{
    return Add(seconds, std::move(act), true);
}

} // namespace MultiTasks
