/*
 * Turns callbacks into routines on a host component. The Run and RunLoop overloads and GeneralRun
 * describe their work as a source of steps, which Start hands to RunSteps: it takes a step, waits,
 * looks at the cancel flag and then acts. A removal action only sets that flag, so a cancelled
 * routine ends when it next looks. RunRoutine chains whole routines through RunInTurn instead, and
 * end-of-frame tasks share one global queue with a single worker.
 */
#include "functional/AsynUITask.h"

#include "core/GameDebug.h"
#include "core/SafeRun.h"
#include "core/UIThreadEventMgr.h"

#include <algorithm>
#include <atomic>
#include <iterator>
#include <map>
#include <utility>

namespace MultiTasks
{

namespace
{

using Action = AsynUITask::Action;
using Host = AsynUITask::Host;

struct Step
{
    Wait wait;
    Action act;
};

/// What a routine shares with its removal action, which any thread may call.
struct UIFrameTask
{
    std::atomic<bool> isCancel = false;
};
using Task = std::shared_ptr<UIFrameTask>;

/// Gives the steps of a task one by one; none at its end.
using Steps = std::function<std::optional<Step>()>;

// Both parameters are taken by value because the routine outlives the call that made it.
engine::Routine RunSteps(Task task, Steps next)
{
    // The flag comes before next(), so an action that sets it, as the turn in RunLoop does, gets
    // no further step.
    while (std::optional<Step> step = task->isCancel ? std::nullopt : next())
    {
        if (const auto* seconds = std::get_if<engine::Seconds>(&step->wait))
        {
            co_await *seconds;
        }
        else if (const auto* until = std::get_if<engine::Until>(&step->wait))
        {
            co_await *until;
        }
        else if (std::holds_alternative<engine::EndOfFrame>(step->wait))
        {
            co_await engine::EndOfFrame();
        }
        else
        {
            co_await engine::NextFrame();
        }
        // The cancel may have come during the wait.
        if (task->isCancel)
        {
            co_return;
        }
        SafeRun("running a task", step->act);
    }
}

RemovalAction Start(const Host& host, const Task& task, Steps next)
{
    if (!host)
    {
        GameDebug::LogError("A task has no component to run on");
        return {};
    }
    host->StartRoutine(RunSteps(task, std::move(next)));
    return RemovalAction([task] { task->isCancel = true; });
}

/// One function for all turns of a loop: each step copies it, and what it remembers must not be lost.
Action Kept(Action act)
{
    // A lambda that counts its own turns would otherwise start from the same number in each copy.
    return [act = std::make_shared<const Action>(std::move(act))] { (*act)(); };
}

/// The same step without end.
Steps Repeat(Step step)
{
    step.act = Kept(std::move(step.act));
    return [step = std::move(step)] { return step; };
}

Steps InOrder(std::vector<Step> steps)
{
    // Each step is given out once and can be moved from. Past the last one the source yields none,
    // which ends RunSteps.
    return [steps = std::move(steps), next = size_t(0)]() mutable
    { return next < steps.size() ? std::optional(std::move(steps[next++])) : std::nullopt; };
}

Host DefaultHost()
{
    return UIThreadEventMgr::Host();
}

/// What waits for the end of the frame, by priority and then in the order in which it came.
struct EndOfFrameWork
{
    std::map<int32_t, std::vector<EndFrameTask>> tasks;
    engine::RoutineHandle worker;
};
EndOfFrameWork g_endOfFrame;

engine::Routine RunEndOfFrameWork()
{
    co_await engine::EndOfFrame();
    g_endOfFrame.worker = {}; // tasks that come from now on are for the next frame's end
    // The queue is taken out before anything runs, because a task may schedule more and would
    // change the map under the loop. A task that asks for itself again is therefore no duplicate
    // and gets queued anew.
    for (const auto& [priority, tasks] : std::exchange(g_endOfFrame.tasks, {}))
    {
        for (const EndFrameTask& task : tasks)
        {
            SafeRun("running a task at the end of the frame", task);
        }
    }
}

engine::Routine RunInTurn(Host host, Task task, std::vector<AsynUITask::RoutineFunction> routines, Action onFinished)
{
    for (const AsynUITask::RoutineFunction& routine : routines)
    {
        // The flag is read only between routines. Leaving the loop on a cancel still leads to
        // onFinished below.
        if (!host || task->isCancel)
        {
            break;
        }
        co_await engine::WaitForRoutine(host->StartRoutine(routine));
    }
    if (onFinished)
    {
        onFinished();
    }
}

} // namespace

RemovalAction AsynUITask::Run(Action act)
{
    return Run(DefaultHost(), std::move(act));
}

RemovalAction AsynUITask::Run(const Host& host, Action act)
{
    return Run(host, std::vector{std::move(act)});
}

RemovalAction AsynUITask::Run(float seconds, Action act, Action onFinished)
{
    return Run(DefaultHost(), seconds, std::move(act), std::move(onFinished));
}

RemovalAction AsynUITask::Run(const Host& host, float seconds, Action act, Action onFinished)
{
    // Written this way round, the test also refuses NaN, which seconds < 0 would let through.
    if (!(seconds >= 0) || !act)
    {
        GameDebug::LogError("Illegal Argument of timed or vardel");
        return {};
    }
    // Shared by both steps. SafeRun catches what act throws and RunSteps goes on to the second
    // step, so only this flag tells it that act failed.
    const auto succeeded = std::make_shared<bool>(false);
    std::vector<Step> steps{{engine::Seconds(seconds), [act = std::move(act), succeeded]
                             {
                                 act();
                                 *succeeded = true;
                             }}};
    if (onFinished)
    {
        steps.push_back({engine::NextFrame(), [onFinished = std::move(onFinished), succeeded]
                         {
                             if (*succeeded)
                             {
                                 onFinished();
                             }
                         }});
    }
    return Start(host, std::make_shared<UIFrameTask>(), InOrder(std::move(steps)));
}

RemovalAction AsynUITask::Run(std::vector<Action> acts, Wait wait)
{
    return Run(DefaultHost(), std::move(acts), std::move(wait));
}

RemovalAction AsynUITask::Run(const Host& host, std::vector<Action> acts, Wait wait)
{
    // Empty actions take no turn and no wait. If none is left, no routine starts.
    std::erase(acts, nullptr);
    if (acts.empty())
    {
        return {};
    }
    std::vector<Step> steps;
    for (Action& act : acts)
    {
        // Each step has its own copy of the wait: three actions with Seconds(2) run after about 2,
        // 4 and 6 seconds.
        steps.push_back({wait, std::move(act)});
    }
    return Start(host, std::make_shared<UIFrameTask>(), InOrder(std::move(steps)));
}

void AsynUITask::RunLoop(std::function<bool()> act, Wait wait, Action onFinished)
{
    RunLoop(DefaultHost(), std::move(act), std::move(wait), std::move(onFinished));
}

void AsynUITask::RunLoop(const Host& host, std::function<bool()> act, Wait wait, Action onFinished)
{
    const auto task = std::make_shared<UIFrameTask>();
    const auto turn = [task, act = std::move(act), onFinished = std::move(onFinished)]
    {
        if (act())
        {
            // Set before onFinished, so that the loop ends even if that throws. If act itself
            // throws, the flag stays unset and the loop goes on after the next wait.
            task->isCancel = true;
            if (onFinished)
            {
                onFinished();
            }
        }
    };
    Start(host, task, Repeat({std::move(wait), turn}));
}

RemovalAction AsynUITask::RunLoop(float seconds, Action act)
{
    return RunLoop(DefaultHost(), seconds, std::move(act));
}

RemovalAction AsynUITask::RunLoop(const Host& host, float seconds, Action act)
{
    return Start(host, std::make_shared<UIFrameTask>(), Repeat({engine::Seconds(seconds), std::move(act)}));
}

void AsynUITask::GeneralRun(const Host& host, std::function<std::optional<Wait>()> act)
{
    // Carries the result of one turn to the source of the next step. It starts with one frame; if
    // act then returns Seconds(2), the next turn comes two seconds later, and none ends the
    // routine. If act throws, the former wait stays and is used again.
    const auto wait = std::make_shared<std::optional<Wait>>(engine::NextFrame());
    const Action turn = Kept([wait, act = std::move(act)] { *wait = act(); });
    Start(host, std::make_shared<UIFrameTask>(),
          [wait, turn] {
              return *wait ? std::optional(Step{**wait, turn}) : std::nullopt;
          });
}

RemovalAction AsynUITask::RunRoutine(std::vector<RoutineFunction> routines, Action onFinished)
{
    return RunRoutine(DefaultHost(), std::move(routines), std::move(onFinished));
}

RemovalAction AsynUITask::RunRoutine(const Host& host, std::vector<RoutineFunction> routines, Action onFinished)
{
    if (!host)
    {
        GameDebug::LogError("A task has no component to run on");
        return {};
    }
    const auto task = std::make_shared<UIFrameTask>();
    host->StartRoutine(RunInTurn(host, task, std::move(routines), std::move(onFinished)));
    return RemovalAction([task] { task->isCancel = true; });
}

void AsynUITask::ScheduleOnceEndFrame(EndFrameTask task, int32_t priority)
{
    if (priority < 0 || !task)
    {
        GameDebug::Assert(false, "priority must be non negative numbers");
        return;
    }
    std::vector<EndFrameTask>& tasks = g_endOfFrame.tasks[priority];
    // Equality means the same shared function, so two tasks made separately from one lambda both
    // run. Only this priority is searched: one task under 1 and 2 runs twice.
    if (std::find(tasks.begin(), tasks.end(), task) == tasks.end())
    {
        tasks.push_back(std::move(task));
    }
    const Host host = DefaultHost();
    // One worker serves all tasks of a frame. Without a host the task stays queued until a later
    // call finds one and starts the worker.
    if (host && !g_endOfFrame.worker.IsRunning())
    {
        g_endOfFrame.worker = host->StartRoutine(RunEndOfFrameWork());
    }
}

void AsynUITask::ClearEndFrameWorker()
{
    // The queue has no lock, so on other threads this does nothing.
    if (UIThreadEventMgr::isInUIThread())
    {
        std::exchange(g_endOfFrame, {}).worker.Stop();
    }
}

} // namespace MultiTasks
