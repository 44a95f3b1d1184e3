#include "engine/base/Threads.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <atomic>
#include <deque>
#include <latch>
#include <memory>
#include <pthread.h>
#include <stdexcept>
#include <sys/resource.h>
#include <unistd.h>
#include <vector>

namespace engine
{

void AutoResetEvent::Signal()
{
    const std::lock_guard lock(m_mutex);
    m_signalled = true;
    m_changed.notify_one();
}

bool AutoResetEvent::Wait(std::chrono::milliseconds limit)
{
    std::unique_lock lock(m_mutex);
    const bool signalled = m_changed.wait_for(lock, limit, [this] { return m_signalled; });
    m_signalled = false;
    return signalled;
}

bool AutoResetEvent::Wait(std::stop_token stop)
{
    std::unique_lock lock(m_mutex);
    const bool signalled = m_changed.wait(lock, stop, [this] { return m_signalled; });
    if (signalled && !stop.stop_requested())
    {
        m_signalled = false;
        return true;
    }
    return false;
}

std::jthread StartThread(std::string name, std::function<void(std::stop_token)> body, ThreadPriority priority)
{
    return std::jthread(
        [name = std::move(name), body = std::move(body), priority](std::stop_token stop)
        {
            pthread_setname_np(pthread_self(), name.substr(0, 15).c_str()); // the system keeps no more
            if (priority != ThreadPriority::Normal)
            {
                // On Linux this is the calling thread's own value.
                setpriority(PRIO_PROCESS, static_cast<id_t>(gettid()), priority == ThreadPriority::Lowest ? 15 : 5);
            }
            try
            {
                body(std::move(stop));
            }
            catch (...)
            {
                Log::CurrentException("Thread " + name);
            }
        });
}

namespace
{

thread_local const std::stop_token* t_stopOfJob = nullptr; // of the pool's threads

/// Grows while jobs find no idle thread, since many of them wait for files or the network.
class Pool
{
public:
    void Run(std::function<void()> job)
    {
        const std::lock_guard lock(m_mutex);
        if (m_stopping)
        {
            throw std::runtime_error("The thread pool is closed");
        }
        m_jobs.push_back(std::move(job));
        if (m_jobs.size() > m_idle && m_threads.size() < LargestCount)
        {
            try
            {
                m_threads.push_back(StartThread("Pool", [this](const std::stop_token& stop) { Work(stop); }));
            }
            catch (...)
            {
                if (m_threads.empty())
                {
                    m_jobs.pop_back();
                    throw;
                }
            }
        }
        m_changed.notify_one();
    }

    bool IsStopping() const { return m_stopping; }

    void Stop()
    {
        std::vector<std::jthread> threads;
        std::deque<std::function<void()>> forgotten; // what they hold may call in here as it ends
        {
            const std::lock_guard lock(m_mutex);
            m_stopping = true;
            threads.swap(m_threads);
            forgotten.swap(m_jobs);
        }
        for (std::jthread& thread : threads)
        {
            thread.request_stop(); // all of them, before the first is waited for
        }
    }

    void Start()
    {
        const std::lock_guard lock(m_mutex);
        m_stopping = false;
    }

private:
    static constexpr size_t LargestCount = 32;

    void Work(const std::stop_token& stop)
    {
        t_stopOfJob = &stop;
        std::unique_lock lock(m_mutex);
        while (true)
        {
            ++m_idle;
            m_changed.wait(lock, stop, [this] { return !m_jobs.empty(); });
            --m_idle;
            if (stop.stop_requested())
            {
                return;
            }
            std::function<void()> job = std::move(m_jobs.front());
            m_jobs.pop_front();
            lock.unlock();
            try
            {
                job();
            }
            catch (...)
            {
                Log::CurrentException("Background job");
            }
            job = nullptr;
            lock.lock();
        }
    }

    std::mutex m_mutex;
    std::condition_variable_any m_changed;
    std::deque<std::function<void()>> m_jobs;
    size_t m_idle = 0;
    std::atomic<bool> m_stopping = false;
    std::vector<std::jthread> m_threads;
};

Pool& ThePool()
{
    // Never deleted, since a job may be offered while the process ends; its threads end with the process.
    static Pool& pool = *new Pool;
    static const struct Ending
    {
        ~Ending() { pool.Stop(); }
    } ending;
    return pool;
}

/// Numbers that several threads take one by one.
struct JobNumbers
{
    explicit JobNumbers(size_t count) : count(count), undone(static_cast<ptrdiff_t>(count)) {}

    const size_t count;
    std::atomic<size_t> next = 0;
    std::latch undone;
};

/// Whoever comes when no number is left must not touch the job, which may be gone.
void DoWhatIsLeft(JobNumbers& numbers, const std::function<void(size_t)>& job)
{
    for (size_t number = numbers.next++; number < numbers.count; number = numbers.next++)
    {
        try
        {
            job(number);
        }
        catch (...)
        {
            Log::CurrentException("Shared job");
        }
        numbers.undone.count_down();
    }
}

} // namespace

void ThreadPool::Run(std::function<void()> job)
{
    ThePool().Run(std::move(job));
}

void ThreadPool::ForEach(size_t count, const std::function<void(size_t)>& job)
{
    const auto numbers = std::make_shared<JobNumbers>(count);
    const size_t threads = std::min<size_t>(count, std::thread::hardware_concurrency());
    try
    {
        for (size_t helper = 1; helper < threads; ++helper)
        {
            Run([numbers, &job] { DoWhatIsLeft(*numbers, job); });
        }
    }
    catch (const std::exception&) // the pool is closed: those who are there do it
    {
    }
    DoWhatIsLeft(*numbers, job);
    numbers->undone.wait(); // not for helpers that haven't begun
}

bool ThreadPool::IsStopping()
{
    return ThePool().IsStopping();
}

bool ThreadPool::ShouldJobEnd()
{
    return t_stopOfJob && t_stopOfJob->stop_requested();
}

void ThreadPool::Stop()
{
    ThePool().Stop();
}

void ThreadPool::Start()
{
    ThePool().Start();
}

} // namespace engine
