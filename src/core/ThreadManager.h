#pragma once

#include "core/Manager.h"
#include "engine/base/Threads.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <stop_token>
#include <string>
#include <thread>

namespace GameFramework
{

/// A job for the worker thread.
struct ThreadEvent
{
    using Callback = std::function<void()>;

    int32_t CommandID = 0;
    /// Name of a facade message that is sent after the job, unless it is empty.
    std::string CommandOrder;
    Callback optionEvent_Arg1;
    Callback optionEvent_Arg2;
    /// The work, called with the two arguments above.
    std::function<void(const Callback&, const Callback&)> actionEvent;
    /// Called after the job, on the worker thread, with its id.
    std::function<void(int32_t)> callbackEvent;
};

/// The manager "ThreadManager": one worker thread that runs its jobs one after another.
class ThreadManager : public Manager
{
    COMPONENT(ThreadManager, Manager)

public:
    /// None until the launch has added it.
    static ThreadManager* Instance();

    /// Queues the job, unless it waits already. Any thread. The worker takes a copy of the job, so that it can be
    /// queued again while it runs.
    void AddEvent(const std::shared_ptr<ThreadEvent>& event);
    /// The same after changing the job, which may be waiting: it runs once, as it was changed last.
    void AddEvent(const std::shared_ptr<ThreadEvent>& event, const std::function<void(ThreadEvent&)>& change);

    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    void Work(const std::stop_token& stop);
    bool TakeEvent(ThreadEvent& event);
    static void Run(const ThreadEvent& event);

    std::mutex m_mutex;
    std::deque<std::shared_ptr<ThreadEvent>> m_events;
    engine::AutoResetEvent m_wake;
    std::jthread m_thread;
};

} // namespace GameFramework
