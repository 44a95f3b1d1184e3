/*
 * Moves work between threads through two queues. Actions for the main thread wait in g_events
 * until the routine CheckEvent, running on a host component, takes them out. Custom tasks wait in
 * g_customTasks, where a pool job runs them one after another; their outcome goes back through the
 * first queue. InitInUIThread starts the routine, and Stop ends it and empties both queues. Each
 * queue has its own lock, which isn't held while an action or task runs.
 */
#include "core/UIThreadEventMgr.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/Main.h"
#include "core/RemovalAction.h"
#include "core/SafeRun.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/base/Threads.h"

#include <deque>
#include <mutex>

namespace MultiTasks
{

namespace
{

/// Actions that any thread adds and one thread takes.
struct Queue
{
    std::mutex mutex;
    std::deque<std::function<void()>> actions;

    // The caller must hold the mutex. Moves the action out, so that it can run after the lock is
    // released; an empty function means that nothing waits.
    std::function<void()> Take()
    {
        if (actions.empty())
        {
            return {};
        }
        std::function<void()> first = std::move(actions.front());
        actions.pop_front();
        return first;
    }
};

Queue g_events;
Queue g_customTasks;
bool g_customTasksRun = false; // under the lock of its queue

engine::Component* BootComponent()
{
    return Main::Instance();
}

struct Pump
{
    engine::RoutineHandle routine;
    // Where the routine runs when no other host is given; Stop goes back to it.
    UIThreadEventMgr::HostSupplier host = BootComponent;
    RemovalActions removals;
};
Pump g_pump;

void RunCustomTasks()
{
    for (;;)
    {
        std::function<void()> task;
        {
            const std::lock_guard lock(g_customTasks.mutex);
            task = g_customTasks.Take();
            // Cleared under the same lock that found the queue empty. Otherwise a task added in
            // between could see a running job that is about to leave, and would stay in the queue.
            g_customTasksRun = task != nullptr;
        }
        if (!task)
        {
            return;
        }
        // Outside the lock, so a task can queue further ones.
        SafeRun("running a background task", task);
    }
}

} // namespace

bool UIThreadEventMgr::isInUIThread()
{
    return engine::App::IsMainThread();
}

void UIThreadEventMgr::SignalUIThread(std::function<void()> act)
{
    if (!act || engine::ThreadPool::IsStopping()) // at the end there is nobody left to run it
    {
        return;
    }
    const std::lock_guard lock(g_events.mutex);
    g_events.actions.push_back(std::move(act));
}

void UIThreadEventMgr::CheckRunInUIThread(std::function<void()> act)
{
    if (!isInUIThread())
    {
        SignalUIThread(std::move(act));
    }
    else if (act)
    {
        // On the main thread the action runs at once, ahead of those that still wait in the queue.
        act();
    }
}

void UIThreadEventMgr::RunNonUITask(std::function<void()> backgroundTask)
{
    RunNonUITask(std::move(backgroundTask), [](const std::exception_ptr&) {});
}

// Null means that the pool took the job; otherwise the result is the exception that kept it from
// starting.
std::exception_ptr UIThreadEventMgr::RunInPool(std::function<void()> job)
{
    try
    {
        engine::ThreadPool::Run(std::move(job));
        return nullptr;
    }
    catch (...)
    {
        engine::Log::CurrentException("starting a background task");
        return std::current_exception();
    }
}

void UIThreadEventMgr::RunCustomThreadTask(std::function<void()> task,
                                           std::function<void(const std::exception_ptr&)> onFinished)
{
    if (!task)
    {
        return;
    }
    if (onFinished)
    {
        // Wraps the task so that its outcome is signalled to the main thread, where onFinished
        // gets a null pointer for success or the exception.
        task = [task = std::move(task), onFinished = std::move(onFinished)]
        {
            const auto outcome = FP::Attempt(task);
            SignalUIThread(onFinished, outcome.isLeft() ? std::exception_ptr() : *outcome.right());
        };
    }
    const std::lock_guard lock(g_customTasks.mutex);
    g_customTasks.actions.push_back(std::move(task));
    if (!g_customTasksRun)
    {
        // If the pool refuses, the flag stays false: the task remains queued and the next call
        // tries to start a job again. A job that starts at once waits for this lock before it
        // takes anything.
        g_customTasksRun = !RunInPool(RunCustomTasks);
    }
}

engine::Component* UIThreadEventMgr::Host()
{
    return g_pump.host();
}

void UIThreadEventMgr::StaticInit()
{
    g_pump.removals += UIEventMgr::Register(GameMainEvent::OnAwake,
                                            [](const ScriptValue& argument)
                                            {
                                                const auto host = argument.As<engine::Ref<engine::Component>>();
                                                if (host)
                                                {
                                                    // Captures the reference and not a bare pointer, so
                                                    // the component is looked up each time the host is
                                                    // asked for.
                                                    InitInUIThread([host] { return host.Get(); });
                                                }
                                            });
}

void UIThreadEventMgr::InitInUIThread(HostSupplier host)
{
    // While the routine runs, a further call changes nothing, not even the host. So the call in
    // StartUpSuccessCommand has no effect if OnAwake has already started it.
    if (g_pump.routine.IsRunning())
    {
        return;
    }
    g_pump.host = host ? std::move(host) : BootComponent;
    g_pump.removals += UIEventMgr::Register(GameMainEvent::OnDestroy, Stop);
    // Without a component no routine starts, and posted actions wait until a later call finds one.
    if (engine::Component* component = Host())
    {
        g_pump.routine = component->StartRoutine(CheckEvent());
    }
}

void UIThreadEventMgr::Stop()
{
    g_pump.routine.Stop();
    g_pump.host = BootComponent;
    // This also takes back the registration made in StaticInit, so OnAwake starts the routine
    // again only after another StaticInit.
    g_pump.removals.Run();
    std::deque<std::function<void()>> unheard; // what they hold may post again as it ends
    std::deque<std::function<void()>> undone;
    // Declared after the two deques and therefore released before they are destroyed. The other
    // way round, an action that posts from a destructor would lock a mutex that its own thread
    // still holds.
    const std::scoped_lock lock(g_events.mutex, g_customTasks.mutex);
    unheard.swap(g_events.actions);
    undone.swap(g_customTasks.actions);
    g_customTasksRun = false; // the pool forgets its jobs
}

// Runs at most one action a frame, in the order of posting: three that are posted together take at
// least three frames.
engine::Routine UIThreadEventMgr::CheckEvent()
{
    for (;;)
    {
        std::function<void()> act;
        {
            // A frame never waits for another thread: the action can as well run in the next one.
            const std::unique_lock lock(g_events.mutex, std::try_to_lock);
            // The block ends before the action runs, so the action may itself signal another one.
            if (lock)
            {
                act = g_events.Take();
            }
        }
        if (act)
        {
            SafeRun("running an action from another thread", act);
            // Lets go of what the action holds now; it would otherwise live on in the suspended
            // routine until the next frame.
            act = nullptr;
        }
        co_await engine::NextFrame();
    }
}

} // namespace MultiTasks
