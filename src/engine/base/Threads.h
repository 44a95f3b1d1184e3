#pragma once

#include <chrono>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <stop_token>
#include <string>
#include <thread>

namespace engine
{

/// Wakes one waiting thread per signal; a signal that nobody waits for is kept for the next one, once.
class AutoResetEvent
{
public:
    explicit AutoResetEvent(bool signalled = false) : m_signalled(signalled) {}

    void Signal();
    /// False when the limit came first.
    bool Wait(std::chrono::milliseconds limit);
    /// False when the thread was asked to stop.
    bool Wait(std::stop_token stop);

private:
    std::mutex m_mutex;
    std::condition_variable_any m_changed;
    bool m_signalled;
};

enum class ThreadPriority
{
    Normal,
    BelowNormal,
    Lowest,
};

/// Starts a thread of its own for long work:
///
///     m_worker = StartThread("BackgroundWorkerThread", [this](std::stop_token stop) { while (m_wake.Wait(stop)) ...
///     });
///
/// No thread is killed, and none keeps the process alive: destroying the result asks the body to stop, wakes it from a
/// wait that knows the token, and waits for its end. What the body throws is logged and ends it.
std::jthread StartThread(std::string name, std::function<void(std::stop_token)> body,
                         ThreadPriority priority = ThreadPriority::Normal);

/// Threads for short jobs in the background. A job may block.
namespace ThreadPool
{
/// Runs the job on another thread; what it throws is logged. Throws at once when no thread can take it, as after Stop.
void Run(std::function<void()> job);
/// Does a short job for each number below count, on this thread and on those that are free, and returns when all are
/// done. What a job throws is logged. It also works after Stop.
void ForEach(size_t count, const std::function<void(size_t)>& job);
/// Whether the client is ending, so that no job is taken any more.
bool IsStopping();
/// Whether the job that asks should come to its end; long ones ask between their steps.
bool ShouldJobEnd();
/// Used by the frame loop: forgets the jobs that wait and blocks until the running ones are done.
void Stop();
/// Used by the frame loop: jobs are taken again.
void Start();
} // namespace ThreadPool

} // namespace engine
