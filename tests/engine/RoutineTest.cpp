/*
 * Checks in which step routines and timed calls go on, what ends them, and that one which stops or
 * throws does not hold up the others. Time moves only with Step, so the step in which something
 * happens can be foretold exactly. Host collects what its routines and calls report, and FramesOf
 * boils a start function down to a string of frame digits.
 */
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace
{

class Host : public Component
{
    COMPONENT(Host, Component)

public:
    std::string trace;
    void Note(const std::string& text) { trace += (trace.empty() ? "" : " ") + text; }
    std::string TakeTrace() { return std::exchange(trace, {}); }

    // Making the Routine runs nothing. StartRoutine runs it up to the first wait, so "start" is
    // noted before any step.
    Routine TwoFrames()
    {
        Note("start");
        co_await NextFrame();
        Note("one");
        co_await NextFrame();
        Note("two");
    }
};
COMPONENT_TYPE(Host) {}

} // namespace

class Routines : public EngineTest
{
protected:
    SceneObject* object = SceneObject::Create("host");
    Host* host = object->Add<Host>();

    /// In which of the next frames of 0.4 s something happens; a frame stands there as often as it happened.
    std::string FramesOf(const std::function<void(std::function<void()>)>& start)
    {
        std::string frames;
        // A '0' in the result would mean that the callback ran inside start itself, before the
        // first step.
        char frame = '0';
        start([&] { frames += frame; });
        for (frame = '1'; frame <= '6'; ++frame)
        {
            Step(0.4f);
        }
        // The callback refers to the locals frames and frame, so nothing that could still call it
        // may be left when this returns.
        host->StopAllRoutines();
        host->CancelAllCalls();
        return frames;
    }
};

TEST_F(Routines, WaitsAndTimedCallsAgainstFramesOfFourTenths)
{
    using Note = std::function<void()>;
    const auto after = [&](auto wait)
    {
        return [this, wait](Note note)
        {
            // Starts from the callable, whose captures wait and note must stay alive as long as
            // the routine does.
            host->StartRoutine(
                [=]() -> Routine
                {
                    co_await wait;
                    note();
                });
        };
    };
    const auto later = [&](float delay) { return [=, this](Note note) { host->CallLater(delay, note); }; };
    const auto repeated = [&](float delay, float interval)
    { return [=, this](Note note) { host->CallRepeatedly("count", delay, interval, note); }; };

    struct Case
    {
        const char* name;
        std::function<void(Note)> start;
        const char* normal;
        const char* standingStill;
    };
    // The frames end at 0.4, 0.8, 1.2 s and so on, and a thing happens in the first frame that
    // reaches its time: 1.2 s in frame 3, 1.3 s in frame 4. Missed repeats are made up for. After
    // 0.5 s each 0.3 s is due at 0.5, 0.8, 1.1, 1.4, 1.7, 2.0 and 2.3, which gives 2234556. An
    // interval of 0 means once a frame and not without end.
    const Case cases[] = {
        {"next frame", after(NextFrame()), "1", "1"},
        {"end of frame", after(EndOfFrame()), "1", "1"},
        {"0 s", after(Seconds(0)), "1", "1"},
        {"0.1 s", after(Seconds(0.1f)), "1", ""},
        {"1.2 s", after(Seconds(1.2f)), "3", ""},
        {"1.3 s", after(Seconds(1.3f)), "4", ""},
        {"call after 0 s", later(0), "1", "1"},
        {"call after 0.5 s", later(0.5f), "2", ""},
        {"each 0.1 s", repeated(0.1f, 0.1f), "111122223333444455556666", ""},
        {"after 0.5 s each 0.3 s", repeated(0.5f, 0.3f), "2234556", ""},
        {"each 0 s", repeated(0, 0), "123456", "1"},
        {"after 1 s each 0 s", repeated(1, 0), "3456", ""},
    };
    for (const Case& c : cases)
    {
        Clock::SetTimeScale(1);
        EXPECT_EQ(FramesOf(c.start), c.normal) << c.name;
        // At scale 0 no time passes, so whatever needs some never comes. Waits for a frame and
        // delays of 0 still do, but a repeat with interval 0 comes only once.
        Clock::SetTimeScale(0);
        EXPECT_EQ(FramesOf(c.start), c.standingStill) << c.name << " at scale 0";
    }
}

TEST_F(Routines, EndWithTheirHostAndNeverResume)
{
    const auto twoFrames = [&] { return host->StartRoutine(host->TwoFrames()); };
    // Each way ends the routine at its first wait. In the last one the object is active again
    // before the step, yet the routine stays ended.
    const std::pair<const char*, std::function<void()>> endings[] = {
        {"by handle", [&, handle = RoutineHandle()]() mutable { (handle = twoFrames()).Stop(); }},
        {"all", [&] { twoFrames(), host->StopAllRoutines(); }},
        {"inactive", [&] { twoFrames(), object->SetActive(false), object->SetActive(true); }},
    };
    for (const auto& [name, end] : endings)
    {
        end();
        Step();
        EXPECT_EQ(host->TakeTrace(), "start") << name;
    }
    const RoutineHandle handle = twoFrames();
    host->SetEnabled(false);
    Step();
    EXPECT_TRUE(handle.IsRunning());
    // The second of its two waits ends here and the routine runs out, so the handle reports it as
    // no longer running.
    Step();
    EXPECT_EQ(host->TakeTrace(), "start one two") << "a disabled component's routines go on";
    EXPECT_FALSE(handle.IsRunning());

    LogLines log;
    object->SetActive(false);
    // An inactive object refuses new routines: the handle is not running, a warning is logged and
    // not even "start" is noted.
    EXPECT_FALSE(twoFrames().IsRunning());
    EXPECT_THAT(log.Take(LogKind::Warning), ElementsAre("Routine not started: Host is inactive on host"));
    host->CallRepeatedly("tick", 0, 0, [&] { host->Note("tick"); });
    Step();
    EXPECT_EQ(host->TakeTrace(), "tick") << "timed calls go on while the object is inactive";
    // The repeated call uses host, so it has to end with the component. The two steps give a
    // leftover call the chance to show itself.
    host->Remove();
    Step();
    Step();
}

TEST_F(Routines, AWaitForAnotherEndsInTheSameStep)
{
    const auto wait = [&](RoutineHandle other, std::string name)
    {
        // Copies the handle and the name into the callable, since the routine needs them after
        // wait has returned.
        host->StartRoutine(
            [=, this]() -> Routine
            {
                co_await WaitForRoutine(other);
                host->Note(name);
            });
    };
    const RoutineHandle first = host->StartRoutine(host->TwoFrames());
    wait(first, "after first");
    const RoutineHandle second = host->StartRoutine(host->TwoFrames());
    wait(second, "after second");
    // Throws away the two "start" entries.
    host->TakeTrace();
    Step();
    EXPECT_EQ(host->TakeTrace(), "one one");
    Step();
    // The waiting routine goes on as soon as the one it waits for ends, before the next routine
    // has its turn; otherwise both "two" would stand in front.
    EXPECT_EQ(host->TakeTrace(), "two after first two after second");

    RoutineHandle stopped = host->StartRoutine(host->TwoFrames());
    wait(stopped, "after stopped");
    // Comes due in the next step after the routines have resumed, so "one" is still noted. Being
    // stopped counts as an end too, and the waiting routine goes on in that same step.
    host->CallLater(0, [&] { stopped.Stop(); });
    host->TakeTrace();
    Step();
    EXPECT_EQ(host->TakeTrace(), "one after stopped");
}

TEST_F(Routines, MayStopThemselvesAndTheirCallsFromInside)
{
    // Its use count shows whether the callable of a routine, with its captures, is still being
    // kept.
    const std::shared_ptr<int> captured = std::make_shared<int>();
    host->StartRoutine(
        [captured, this]() -> Routine
        {
            co_await NextFrame();
            // Stopping from inside does not cut the routine off at once: it runs on to its next
            // wait and is never resumed from there.
            host->StopAllRoutines();
            host->Note("last words");
            co_await NextFrame();
            host->Note("never");
        });
    host->CallRepeatedly("a", 0, 0.1f,
                         [&, times = 0]() mutable
                         {
                             host->Note("a");
                             // A step of 0.4 s would have room for the calls at 0, 0.1, 0.2, 0.3
                             // and 0.4 s. Cancelling in the second must drop those still due in
                             // this very step.
                             if (++times == 2)
                             {
                                 host->CancelCalls("a");
                             }
                         });
    host->CallRepeatedly("b", 0, 0.1f, [&] { host->Note("replaced"); });
    // The same name replaces the call set up just before, so "replaced" is never noted. The inner
    // call has no delay, but as it is made during the timed calls of one step it waits for the
    // next.
    host->CallRepeatedly("b", 0, 10, [&] { host->CallLater(0, [&] { host->Note("next"); }); });
    EXPECT_EQ(captured.use_count(), 2);
    Step(0.4f);
    EXPECT_EQ(host->TakeTrace(), "last words a a");
    // Only the local pointer is left: the stopped routine has let go of its captures.
    EXPECT_EQ(captured.use_count(), 1);
    Step(0.4f);
    EXPECT_EQ(host->TakeTrace(), "next");
}

TEST_F(Routines, AThrowingOneEndsWithALogLine)
{
    LogLines log;
    // Captures nothing, so here the finished Routine can be passed on without keeping the lambda.
    const auto fail = []() -> Routine
    {
        co_await NextFrame();
        throw std::runtime_error("broken");
    };
    const RoutineHandle routine = host->StartRoutine(fail());
    host->StartRoutine(
        [=, this]() -> Routine
        {
            co_await Until([] { return true; });
            // The other routine was started earlier and has thrown by now. Waiting for one that
            // has already ended must not hang, and takes no further step.
            co_await WaitForRoutine(routine);
            host->Note("goes on");
        });
    Step();
    EXPECT_THAT(log.Take(LogKind::Exception), ElementsAre("Host.routine on host: broken"));
    EXPECT_EQ(host->trace, "goes on");
}
