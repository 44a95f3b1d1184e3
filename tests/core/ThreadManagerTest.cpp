/*
 * Checks that the worker thread runs jobs one after another in the order they were added, and that
 * a failing job does not stop it. A job that is already waiting is not queued twice, though the
 * setup given with the second call still takes effect. The trace is written by the worker and read
 * only after the semaphore has been passed.
 */
#include "core/ThreadManager.h"

#include "support/HostTest.h"

#include <semaphore>

using namespace GameFramework;

TEST_F(HostTest, TheWorkerRunsItsJobsInOrderAndAWaitingOneOnce)
{
    ThreadManager* manager = AppFacade::Instance().AddManager<ThreadManager>(ManagerName::Thread);
    std::string trace; // the worker's until it has finished
    std::binary_semaphore finished(0);
    const auto job = [&](int32_t id, std::function<void()> work)
    {
        ThreadEvent event;
        event.CommandID = id;
        event.actionEvent = [work](const ThreadEvent::Callback&, const ThreadEvent::Callback&) { work(); };
        event.callbackEvent = [&](int32_t done) { trace += std::to_string(done) + ";"; };
        return std::make_shared<ThreadEvent>(event);
    };
    const auto connect = job(1, {});
    // Reports success, which calls the option set by the latest caller; hence "second " and no
    // "first ".
    connect->actionEvent = [](const ThreadEvent::Callback& success, const ThreadEvent::Callback&) { success(); };
    for (const char* caller : {"first ", "second "})
    {
        manager->AddEvent(connect, [&, caller](ThreadEvent& event)
                          { event.optionEvent_Arg1 = [&, caller] { trace += caller; }; });
    }
    // The exception skips this job's callback, so no "2;" appears.
    manager->AddEvent(job(2, [] { throw std::runtime_error("expected"); }));
    // Has no action, only a callback, and so marks the end of the queue.
    const auto last = std::make_shared<ThreadEvent>();
    last->callbackEvent = [&](int32_t) { finished.release(); };
    manager->AddEvent(job(3,
                          [&]
                          {
                              manager->AddEvent(connect); // it has run, so it may wait again
                              manager->AddEvent(last);
                          }));

    EXPECT_EQ(trace, "") << "the worker starts with the first frame";
    Step();
    finished.acquire();
    EXPECT_EQ(trace, "second 1;3;second 1;");
}
