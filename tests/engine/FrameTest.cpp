/*
 * Drives the engine frame by frame and compares the order of calls, the clocks and the delivery of
 * messages with fixed expectations. Tracer and the free callbacks append to one global trace, and
 * TakeTrace empties it on reading, so an expectation covers just what came since the last reading.
 * Step is told how long its frame lasts, which makes the results exact; one test lets App::Run
 * measure real time instead.
 */
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>
#include <thread>

using namespace engine;
using testing::ElementsAre;

namespace
{

std::vector<std::string> g_trace;

void Note(std::string what)
{
    g_trace.push_back(std::move(what));
}

std::vector<std::string> TakeTrace()
{
    return std::exchange(g_trace, {});
}

class Tracer : public Component
{
    COMPONENT(Tracer, Component)

public:
    void OnFirstFrame() override { Note("first frame"); }
    void OnFrame() override { Note("frame"); }
    void OnLateFrame() override { Note("late"); }
    void OnTriggerEntered(Collider&) override { Note("contact"); }
    void OnDestroyed() override { Note("destroyed"); }
    void Hear(std::string text) { Note("message " + text); }
    void EnterBackground(std::string) { Note("background"); }
    void EnterForeground(std::string) { Note("foreground"); }
    void ReceiveMemoryWarning(std::string) { Note("low memory"); }

    template <class Wait>
    void Await(Wait wait, std::string name)
    {
        // The callable is handed over rather than the Routine it returns: captures live in the
        // lambda object and not in the coroutine, and the routine reads wait and name after Await
        // has returned.
        StartRoutine(
            [=]() -> Routine
            {
                co_await wait;
                Note(name);
            });
    }
};
COMPONENT_TYPE(Tracer)
{
    // Messages find their method by this string, so a method left out here could not be reached by
    // SendMessage.
    type.Method("Hear", &Tracer::Hear)
        .Method("EnterBackground", &Tracer::EnterBackground)
        .Method("EnterForeground", &Tracer::EnterForeground)
        .Method("ReceiveMemoryWarning", &Tracer::ReceiveMemoryWarning);
}

} // namespace

class Frames : public EngineTest
{
protected:
    Frames() { g_trace.clear(); }
};

TEST_F(Frames, StepsComeInTheirOrder)
{
    SceneObject* object = SceneObject::Create("tracer");
    Tracer* tracer = object->Add<Tracer>();
    object->Add<BoxCollider>();
    // Neither object is moved, so the two boxes overlap and the first step reports a contact.
    SceneObject::Create("other")->Add<BoxCollider>();

    tracer->Await(EndOfFrame(), "end of frame");
    tracer->Await(NextFrame(), "next frame");
    // Not yet due at 0.1 s, so it shows up in the second step, at 0.2 s.
    tracer->Await(Seconds(0.15f), "seconds");
    tracer->Await(Until([] { return true; }), "until");
    // The calls are due at 0 and 0.2 s, counted from the start and not from the late first call at
    // 0.1 s, so both steps have one.
    tracer->CallRepeatedly("call", 0, 0.2f, [] { Note("timed call"); });
    App::Post([] { Note("posted"); });
    SceneObject::SendMessage("tracer", "Hear", "hello");

    Step(0.1f);
    EXPECT_THAT(TakeTrace(), ElementsAre("posted", "message hello", "first frame", "frame", "late", "contact",
                                         "next frame", "until", "timed call", "end of frame"));
    tracer->Await(EndOfFrame(), "end of frame");
    App::Post(
        [=]
        {
            Note("posted");
            // Destroy only marks the object: its frame, late and timed calls of this step still
            // come, then "destroyed".
            object->Destroy();
        });
    Step(0.1f);
    EXPECT_THAT(TakeTrace(), ElementsAre("posted", "frame", "late", "seconds", "timed call", "destroyed"))
        << "whose host is gone gets no end of frame";
}

TEST_F(Frames, ClocksFollowScaleAndPause)
{
    struct Case
    {
        const char* name;
        float scale;
        bool paused;
        float step;
        float unscaled;
        float scaled;
        float gameTime;
        float realTime;
    };
    // The cases build on one another, and the last two columns are running totals. Half speed adds
    // 1 * 0.5 to the game time, 2.1 to 2.6, and a full 1 to the real time, 2.1 to 3.1. In the
    // paused case the frame times keep the values of the frame before, while real time still grows
    // by 5, from 4.1 to 9.1. A scale of -1 acts like 0.
    const Case cases[] = {
        {"plain", 1, false, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f},
        {"a long one is not cut", 1, false, 2, 2, 2, 2.1f, 2.1f},
        {"half speed", 0.5f, false, 1, 1, 0.5f, 2.6f, 3.1f},
        {"standing still", 0, false, 1, 1, 0, 2.6f, 4.1f},
        {"paused: no frame", 1, true, 5, 1, 0, 2.6f, 9.1f},
        {"gone on", 1, false, 0.1f, 0.1f, 0.1f, 2.7f, 9.2f},
        {"no negative scale", -1, false, 1, 1, 0, 2.7f, 10.2f},
    };
    const int64_t start = Clock::NowMilliseconds();
    for (const Case& c : cases)
    {
        Clock::SetTimeScale(c.scale);
        App::SetPaused(c.paused);
        Step(c.step);
        EXPECT_FLOAT_EQ(Clock::UnscaledFrameTime(), c.unscaled) << c.name;
        EXPECT_FLOAT_EQ(Clock::FrameTime(), c.scaled) << c.name;
        EXPECT_FLOAT_EQ(Clock::GameTime(), c.gameTime) << c.name;
        EXPECT_FLOAT_EQ(Clock::RealTime(), c.realTime) << c.name;
        // The loop itself takes next to no time, so this shows the milliseconds following the
        // steps: 10200 after the last case.
        EXPECT_NEAR(Clock::NowMilliseconds() - start, c.realTime * 1000, 1) << c.name;
    }
    // Seven steps, but the paused one counts as no frame.
    EXPECT_EQ(Clock::FrameCount(), 6);
}

TEST_F(Frames, MeasuredFramesAreCutAndEndWhenAsked)
{
    Clock::Reset();
    SceneObject::Create("game")->Add<Tracer>()->CallLater(0.01f, App::Quit);
    // The wait falls between Reset and the first frame, which therefore measures at least 0.4 s.
    // Only the scaled time is cut to the limit, and it is still enough for the call due after 0.01
    // s, so Run ends after one frame.
    std::this_thread::sleep_for(std::chrono::milliseconds(400));
    App::Run(10);
    EXPECT_TRUE(App::IsQuitting());
    EXPECT_EQ(Clock::FrameCount(), 1);
    EXPECT_GE(Clock::UnscaledFrameTime(), 0.4f);
    EXPECT_EQ(Clock::FrameTime(), Clock::LargestFrameTime);
}

TEST_F(Frames, PhoneNoticesReachTheirObject)
{
    SceneObject::Create("SpecialEvent")->Add<Tracer>();
    App::SetPaused(true);
    // No step has run yet, so the notice must be delivered from within SetPaused.
    EXPECT_THAT(TakeTrace(), ElementsAre("background"));
    App::SetPaused(false);
    App::WarnOfLowMemory();
    Step();
    EXPECT_THAT(TakeTrace(), ElementsAre("foreground", "low memory", "first frame", "frame", "late"));

    LogLines log;
    // Messages are queued, so it takes the step to find out that nobody bears the name; the
    // message is then dropped with a warning.
    SceneObject::SendMessage("nobody", "Hear", "");
    Step();
    EXPECT_THAT(log.Take(LogKind::Warning), ElementsAre("No object nobody for the message Hear"));
}
