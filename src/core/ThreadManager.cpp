/*
 * Passes jobs from any thread to one worker thread through a queue under m_mutex. AddEvent changes
 * and queues a job and signals m_wake; Work takes jobs until the queue is empty and then waits.
 * Jobs run outside the lock, so others can be queued meanwhile, also by the job itself.
 */
#include "core/ThreadManager.h"

#include "core/AppFacade.h"
#include "core/SafeRun.h"

#include <algorithm>

namespace GameFramework
{

COMPONENT_TYPE(ThreadManager) {}

ThreadManager* ThreadManager::Instance()
{
    return AppFacade::Instance().GetManager<ThreadManager>(ManagerName::Thread);
}

void ThreadManager::AddEvent(const std::shared_ptr<ThreadEvent>& event)
{
    AddEvent(event, [](ThreadEvent&) {});
}

void ThreadManager::AddEvent(const std::shared_ptr<ThreadEvent>& event, const std::function<void(ThreadEvent&)>& change)
{
    {
        const std::lock_guard lock(m_mutex);
        // Runs under the lock under which the worker copies the job, so the worker can't see a
        // half-made change. The function must not call AddEvent itself: the mutex isn't recursive.
        change(*event);
        // The queue holds pointers, so a waiting job has the change already and needs no second
        // place.
        if (std::find(m_events.begin(), m_events.end(), event) != m_events.end())
        {
            return;
        }
        m_events.push_back(event);
    }
    m_wake.Signal();
}

void ThreadManager::OnFirstFrame()
{
    m_thread = engine::StartThread(
        "BackgroundWorkerThread", [this](const std::stop_token& stop) { Work(stop); },
        engine::ThreadPriority::BelowNormal);
}

void ThreadManager::OnDestroyed()
{
    // Assigning an empty jthread requests a stop and joins, so this blocks until a job that is
    // running has ended.
    m_thread = {};
}

void ThreadManager::Work(const std::stop_token& stop)
{
    while (!stop.stop_requested())
    {
        ThreadEvent event;
        if (TakeEvent(event))
        {
            SafeRun("running a job of the worker thread", [&] { Run(event); });
        }
        else
        {
            // One signal may stand for several jobs, hence the wait comes after the queue was
            // found empty and not after each job.
            m_wake.Wait(stop);
        }
    }
}

bool ThreadManager::TakeEvent(ThreadEvent& event)
{
    const std::lock_guard lock(m_mutex);
    if (m_events.empty())
    {
        return false;
    }
    event = *m_events.front();
    m_events.pop_front();
    return true;
}

void ThreadManager::Run(const ThreadEvent& event)
{
    if (event.actionEvent)
    {
        // Job, callback and message follow each other on the worker thread; each part may be left
        // out.
        event.actionEvent(event.optionEvent_Arg1, event.optionEvent_Arg2);
    }
    if (event.callbackEvent)
    {
        event.callbackEvent(event.CommandID);
    }
    if (!event.CommandOrder.empty())
    {
        AppFacade::Instance().SendMessageCommand(event.CommandOrder);
    }
}

} // namespace GameFramework
