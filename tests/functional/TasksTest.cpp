/*
 * Checks when scheduled work runs, by a trace: actions append letters, and Frames adds a bar after
 * each frame and hands the text back. The large table covers delays, sequences, loops and
 * routines, each run whole and then cancelled after one frame. The tests after it cover loops that
 * end early, work at the end of a frame, and actions passed between threads.
 */
#include "functional/AsynUITask.h"
#include "support/HostTest.h"

#include <thread>

using namespace MultiTasks;
using engine::Seconds;

class Tasks : public HostTest
{
protected:
    static constexpr float Tick = 0.25f;

    AsynUITask::Action Note(std::string text)
    {
        return [this, text] { trace += text; };
    }
    AsynUITask::Action Fail(std::string text)
    {
        return [this, text]
        {
            trace += text;
            throw std::runtime_error("expected");
        };
    }
    /// What the next frames note, with "|" after each frame.
    std::string Frames(int count)
    {
        for (int i = 0; i < count; ++i)
        {
            Step(Tick);
            trace += '|';
        }
        // Empties the trace, so that each expectation covers its own frames only.
        return std::exchange(trace, {});
    }

    std::string trace;
};

TEST_F(Tasks, RunAfterTheirWaits)
{
    int turns = 0;
    const auto third = [&]
    {
        trace += 't';
        return ++turns % 3 == 0;
    };
    const auto routine = [this](std::string text) -> AsynUITask::RoutineFunction
    {
        return [this, text]() -> engine::Routine
        {
            trace += text;
            co_await engine::NextFrame();
            trace += text;
        };
    };
    struct Case
    {
        const char* name;
        std::function<RemovalAction()> start;
        const char* trace;
        const char* cancelledAfterOneFrame;
    };
    // With frames of 0.25, a delay of 0.5 runs a in frame 2 and the closing action z in frame 3. A
    // failure skips z, but in a sequence the next action still gets its turn. A negative delay
    // never runs. The wait of a sequence comes before each action, the first included: frames 2
    // and 4. Routines run one after another, b starting in the frame in which a ends.
    const Case cases[] = {
        {"next frame", [&] { return AsynUITask::Run(Note("a")); }, "a||||", "a||||"},
        {"delay 0", [&] { return AsynUITask::Run(0, Note("a"), Note("z")); }, "a|z|||", "a||||"},
        {"delay", [&] { return AsynUITask::Run(0.5f, Note("a"), Note("z")); }, "|a|z||", "||||"},
        {"delay before a failure", [&] { return AsynUITask::Run(0.25f, Fail("a"), Note("z")); }, "a||||", "a||||"},
        {"negative delay", [&] { return AsynUITask::Run(-1, Note("a"), Note("z")); }, "||||", "||||"},
        {"no action", [&] { return AsynUITask::Run(1, nullptr); }, "||||", "||||"},
        {"in turn",
         [&] {
             return AsynUITask::Run({Note("a"), Fail("b"), Note("c")});
         },
         "a|b|c||", "a||||"},
        {"in turn with a wait",
         [&] {
             return AsynUITask::Run({Note("a"), Note("b")}, Seconds(0.5f));
         },
         "|a||b|", "||||"},
        {"loop until true",
         [&]
         {
             AsynUITask::RunLoop(third, {}, Note("z"));
             return RemovalAction();
         },
         "t|t|tz||", "t|t|tz||"},
        {"loop with waits of its own",
         [&]
         {
             AsynUITask::GeneralRun(host, [&] { return third() ? std::nullopt : std::optional<Wait>(Seconds(0.25f)); });
             return RemovalAction();
         },
         "t|t|t||", "t|t|t||"},
        {"loops that remember their turns",
         [&]
         {
             // Both lambdas count in a captured variable, so a loop has to call the same kept copy
             // each time; with a fresh copy per turn the count would never reach 2.
             AsynUITask::RunLoop([&, turn = 0]() mutable { return trace += 'r', ++turn == 2; });
             AsynUITask::GeneralRun(
                 host, [&, turn = 0]() mutable
                 { return trace += 'g', ++turn < 2 ? std::optional<Wait>(engine::NextFrame()) : std::nullopt; });
             return RemovalAction();
         },
         "rg|rg|||", "rg|rg|||"},
        {"loop by time", [&] { return AsynUITask::RunLoop(0.5f, Note("a")); }, "|a||a|", "||||"},
        {"routines",
         [&] {
             return AsynUITask::RunRoutine({routine("a"), routine("b")}, Note("z"));
         },
         "aab|bz|||", "aab|bz|||"},
        {"no routines", [&] { return AsynUITask::RunRoutine({}, Note("z")); }, "z||||", "z||||"},
    };
    for (const Case& c : cases)
    {
        turns = 0;
        const RemovalAction whole = c.start();
        EXPECT_EQ(Frames(4), c.trace) << c.name;
        // Without this the loop by time would go on into the next case. Some cases give an empty
        // RemovalAction, for which the call has to do nothing.
        whole();

        turns = 0;
        const RemovalAction cancelled = c.start();
        std::string cancelledTrace = Frames(1);
        // Neither the cases with an empty RemovalAction nor the routines are stopped by this, so
        // their two traces are alike.
        cancelled();
        cancelledTrace += Frames(3);
        EXPECT_EQ(cancelledTrace, c.cancelledAfterOneFrame) << c.name << " cancelled";
    }
}

TEST_F(Tasks, ALoopMayCancelItselfAndEndsWithItsHost)
{
    RemovalAction cancel;
    cancel = AsynUITask::RunLoop(0,
                                 [&]
                                 {
                                     trace += 'a';
                                     // Ends the loop from inside its own callback, hence the
                                     // single a in the trace.
                                     cancel();
                                 });
    const engine::Ref<engine::Component> view = engine::SceneObject::Create("view")->Add<GameFramework::Base>();
    AsynUITask::RunLoop(view, 0, Note("v"));
    EXPECT_EQ(Frames(2), "av|v|");
    view->Owner()->DestroyAtOnce();
    EXPECT_EQ(Frames(1), "|");
    // Nothing is started for a destroyed host, which the empty removal tells.
    EXPECT_FALSE(AsynUITask::Run(view, Note("v")));
}

TEST_F(Tasks, WorkForTheEndOfTheFrameGoesByPriorityAndRunsOnce)
{
    // One object for all the calls: scheduled twice with the same priority, it runs once.
    const EndFrameTask refresh = Note("5");
    AsynUITask::ScheduleOnceEndFrame(refresh, 5);
    AsynUITask::ScheduleOnceEndFrame(refresh, 5);
    AsynUITask::ScheduleOnceEndFrame(Fail("1"), 1);
    AsynUITask::ScheduleOnceEndFrame(
        [&]
        {
            trace += '7';
            // Asked for while the work of this frame is running, so it waits for the end of the
            // next one: the 5 after the bar.
            AsynUITask::ScheduleOnceEndFrame(refresh, 5);
        },
        7);
    // Work with a negative priority is not run: there is no n in the trace.
    AsynUITask::ScheduleOnceEndFrame(Note("n"), -1);
    AsynUITask::Run(Note("next frame, "));
    EXPECT_EQ(Frames(3), "next frame, 157|5||");

    AsynUITask::ScheduleOnceEndFrame(refresh, 5);
    AsynUITask::ClearEndFrameWorker();
    EXPECT_EQ(Frames(1), "|");
    // Clearing also has to forget that this task was scheduled, or it would now be dropped as a
    // repeat.
    AsynUITask::ScheduleOnceEndFrame(refresh, 5);
    EXPECT_EQ(Frames(1), "5|");
}

TEST_F(Tasks, PostedActionsRunOneAFrameInTheirOrder)
{
    // Joined at once, so that a is in the queue before b.
    std::thread([&] { UIThreadEventMgr::CheckRunInUIThread(Note("a")); }).join();
    UIThreadEventMgr::SignalUIThread(Fail("b"));
    UIThreadEventMgr::SignalUIThread([this](const std::string& text) { trace += text; }, std::string("c"));
    UIThreadEventMgr::SignalUIThread(nullptr);
    // On the main thread this runs immediately, ahead of all that is queued.
    UIThreadEventMgr::CheckRunInUIThread(Note("now "));
    UIThreadEventMgr::InitInUIThread(); // there is one pump
    EXPECT_EQ(Frames(4), "now a|b|c||");
}

TEST_F(Tasks, BackgroundWorkReportsOnTheMainThread)
{
    const auto stepUntil = [](const std::string& text, const std::string& wanted)
    {
        for (int i = 0; i < 5000 && text != wanted; ++i)
        {
            Step(Tick);
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // for the other thread, not for time
        }
        EXPECT_EQ(text, wanted);
    };
    const auto note = [this](const std::exception_ptr& error)
    {
        EXPECT_TRUE(UIThreadEventMgr::isInUIThread());
        trace += FP::ErrorText(error) + ";";
    };
    const auto fail = [] { throw std::runtime_error("no file"); };

    // A 2 tells that the work ran off the main thread; a 0 would tell of a failure.
    UIThreadEventMgr::RunNonUITask([] { return UIThreadEventMgr::isInUIThread() ? 1 : 2; },
                                   [&](const FP::Outcome<int>& outcome)
                                   { trace += std::to_string(outcome.left() ? *outcome.left() : 0); });
    stepUntil(trace, "2");
    UIThreadEventMgr::RunNonUITask(fail, note);
    stepUntil(trace, "2no file;");
    // Without an error the text is empty, which leaves just the semicolon.
    UIThreadEventMgr::RunNonUITask([] {}, note);
    stepUntil(trace, "2no file;;");

    trace.clear();
    for (const char* digit : {"1", "2", "3", "4"})
    {
        UIThreadEventMgr::RunCustomThreadTask(Note(digit)); // one after another, so that they may share the text
    }
    UIThreadEventMgr::RunCustomThreadTask(fail, note);
    // The wait watches this text and not the trace, because the worker thread may still be writing
    // to the trace.
    std::string finished;
    UIThreadEventMgr::RunCustomThreadTask([] {}, [&](const std::exception_ptr&) { finished = "yes"; });
    stepUntil(finished, "yes");
    EXPECT_EQ(trace, "1234no file;");
}
