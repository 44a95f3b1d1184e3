/*
 * Tests events, a single thread and the shared pool. Where the test itself waits for a signal it
 * does so with a limit, so that a lost one fails the test instead of hanging it. Events and
 * atomics carry the order between the threads: a job signals when it has got somewhere, and the
 * test goes on only then. The two tests that close the pool open it again at their end.
 */
#include "engine/base/Threads.h"

#include "support/EngineTest.h"
#include "support/LogLines.h"

#include <algorithm>
#include <atomic>
#include <future>
#include <vector>

using namespace engine;
using namespace std::chrono_literals;

TEST(Threads, AnEventKeepsOneSignal)
{
    AutoResetEvent event;
    EXPECT_FALSE(event.Wait(1ms));
    event.Signal();
    event.Signal();
    EXPECT_TRUE(event.Wait(1ms));
    EXPECT_FALSE(event.Wait(1ms));
}

TEST(Threads, EndingOneWakesItFromItsWaits)
{
    AutoResetEvent event;
    std::atomic<int> jobs = 0;
    AutoResetEvent done;
    {
        // Declared after the events, so that it ends before them: the jthread asks for a stop and
        // joins at the closing brace, and the wait on the stop token returns false.
        const std::jthread worker = StartThread(
            "Worker",
            [&](const std::stop_token& stop)
            {
                while (event.Wait(stop))
                {
                    ++jobs;
                    done.Signal();
                }
            },
            ThreadPriority::BelowNormal);
        event.Signal();
        EXPECT_TRUE(done.Wait(10s));
    }
    EXPECT_EQ(jobs, 1);
}

TEST_F(EngineTest, ThePoolRunsBlockingJobsSideBySideAndRefusesThemAtTheEnd)
{
    // Each waits for the other, so that they must run at the same time.
    AutoResetEvent first;
    AutoResetEvent second;
    std::promise<bool> met;
    ThreadPool::Run([&] { first.Signal(), met.set_value(second.Wait(10s)); });
    // With one thread only, the first job would sit out its 10 seconds and report false.
    ThreadPool::Run([&] { first.Wait(10s) ? second.Signal() : void(); });
    EXPECT_TRUE(met.get_future().get());

    LogLines log;
    AutoResetEvent ended;
    ThreadPool::Run([] { throw std::runtime_error("a fault"); });
    ThreadPool::Run([&] { ended.Signal(); });
    EXPECT_TRUE(ended.Wait(10s));

    AutoResetEvent started;
    std::atomic<bool> finished = false;
    ThreadPool::Run(
        [&]
        {
            started.Signal();
            while (!ThreadPool::ShouldJobEnd())
            {
                std::this_thread::sleep_for(1ms);
            }
            finished = true;
        });
    EXPECT_TRUE(started.Wait(10s));
    App::Stop();
    EXPECT_TRUE(finished) << "the end waits for what runs";
    EXPECT_EQ(log.Count("a fault"), 1);
    EXPECT_THROW(ThreadPool::Run([] {}), std::runtime_error);
    ThreadPool::Start();
}

TEST_F(EngineTest, ASharedJobIsDoneOnceForEachNumber)
{
    LogLines log;
    for (const bool isPoolOpen : {true, false})
    {
        // With the pool closed, ForEach still has to do every number.
        isPoolOpen ? ThreadPool::Start() : ThreadPool::Stop();
        for (const size_t count : {0, 1, 3, 500})
        {
            std::vector<std::atomic<int32_t>> times(count);
            ThreadPool::ForEach(count,
                                [&](size_t number)
                                {
                                    // Counted before the fault, so that number 2 has its 1 as
                                    // well.
                                    ++times[number];
                                    if (number == 2)
                                    {
                                        throw std::runtime_error("a fault in one");
                                    }
                                });
            EXPECT_EQ(std::count(times.begin(), times.end(), 1), static_cast<ptrdiff_t>(count)) << isPoolOpen;
        }
    }
    ThreadPool::Start();
    // Only the counts 3 and 500 reach number 2, each once with the pool open and once with it
    // closed.
    EXPECT_EQ(log.Count("a fault in one"), 4);
}
