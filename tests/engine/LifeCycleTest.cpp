/*
 * Checks when components are woken, enabled, called in a frame, disabled and destroyed, and in
 * which order this goes through a tree of objects. Each Recorder appends "object.call" to a global
 * trace, which TakeTrace empties on reading, so an expectation covers just the calls since the
 * last reading. The hooks of a Recorder let a test destroy or add objects, or throw, from within
 * such a call.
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

std::string g_trace;

void Note(const Component& component, const char* call)
{
    // The object's name is read at the time of the call, so after a SetName the entries carry the
    // new name.
    g_trace += (g_trace.empty() ? "" : " ") + component.Name() + "." + call;
}

std::string TakeTrace()
{
    return std::exchange(g_trace, {});
}

class Recorder : public Component
{
    COMPONENT(Recorder, Component)

public:
    // The hooks run after their call has been noted, so what they cause stands behind it in the
    // trace.
    std::function<void()> inWake;
    std::function<void()> inFrame;
    std::function<void()> inDisabled;

    void OnWake() override
    {
        Note(*this, "wake");
        Run(inWake);
    }
    void OnEnabled() override { Note(*this, "enabled"); }
    void OnFirstFrame() override { Note(*this, "first"); }
    void OnFrame() override
    {
        Note(*this, "frame");
        Run(inFrame);
    }
    void OnLateFrame() override { Note(*this, "late"); }
    void OnDisabled() override
    {
        Note(*this, "disabled");
        Run(inDisabled);
    }
    void OnDestroyed() override { Note(*this, "destroyed"); }
    void OnApplicationPaused(bool paused) override { Note(*this, paused ? "paused" : "resumed"); }
    void OnApplicationQuitting() override { Note(*this, "quitting"); }

private:
    static void Run(const std::function<void()>& function)
    {
        // Calling an empty std::function throws, so a hook that was not set is passed over.
        if (function)
        {
            function();
        }
    }
};
COMPONENT_TYPE(Recorder) {}

class Service : public Recorder
{
    COMPONENT(Service, Recorder)
};
COMPONENT_TYPE(Service)
{
    // Puts the frame calls of a Service before those of a plain Recorder, even an older one.
    type.Group(FrameGroup::Services);
}

/// "a" with its child "b", a recorder on each; inactive.
SceneObject* MakePair()
{
    SceneObject* a = SceneObject::Create("a");
    // Comes before the components are added, so nothing wakes yet and a test can still set its
    // hooks.
    a->SetActive(false);
    a->Add<Recorder>();
    SceneObject::Create("b", a)->Add<Recorder>();
    return a;
}

} // namespace

class LifeCycle : public EngineTest
{
protected:
    // The trace is global, and Stop in the destructor may write to it once more after a test.
    LifeCycle() { g_trace.clear(); }
    ~LifeCycle() override { App::Stop(); }
};

TEST_F(LifeCycle, CallsComeInTreeOrderAndInsideTheCallThatCausesThem)
{
    struct Case
    {
        const char* doing;
        std::function<void(SceneObject&)> act;
        const char* trace;
    };
    // A Ref turns false when its object is gone, which a plain pointer could not tell the last
    // check.
    const Ref<SceneObject> a = MakePair();
    ASSERT_EQ(TakeTrace(), "");
    const auto step = [](SceneObject&) { Step(); };
    // The cases share one pair and go on from the state the case before has left, so their order
    // matters. After "component off" a has been told already, and "object off" reports b alone.
    // Switching the component on below an inactive object says nothing until the object is on too.
    // Waking and the first frame come once in a life, while enabled and disabled come with each
    // switch.
    const Case cases[] = {
        {"activate", [](SceneObject& o) { o.SetActive(true); }, "a.wake b.wake a.enabled b.enabled"},
        {"again", [](SceneObject& o) { o.SetActive(true); }, ""},
        {"first frame", step, "a.first b.first a.frame b.frame a.late b.late"},
        {"component off", [](SceneObject& o) { o.Get<Recorder>()->SetEnabled(false); }, "a.disabled"},
        {"half a frame", step, "b.frame b.late"},
        {"object off", [](SceneObject& o) { o.SetActive(false); }, "b.disabled"},
        {"component on while off", [](SceneObject& o) { o.Get<Recorder>()->SetEnabled(true); }, ""},
        {"still", step, ""},
        {"object on", [](SceneObject& o) { o.SetActive(true); }, "a.enabled b.enabled"},
        {"no second first frame", step, "a.frame b.frame a.late b.late"},
        {"add to an active object", [](SceneObject& o) { SceneObject::Create("c", &o)->Add<Recorder>(); },
         "c.wake c.enabled"},
        {"remove", [](SceneObject& o) { o.FindChild("c")->Get<Recorder>()->Remove(); }, ""},
        {"removed gets no frame", step, "a.frame b.frame a.late b.late c.disabled c.destroyed"},
        {"destroy", [](SceneObject& o) { o.Destroy(); }, ""},
        {"until the end of the frame", step,
         "a.frame b.frame a.late b.late a.disabled b.disabled a.destroyed b.destroyed"},
    };
    // Removing and destroying both show nothing until the next step ends. They differ in that
    // step: the removed component of c gets no frame call any more, whereas the destroyed a and
    // its child still get their frame and late calls.
    for (const Case& c : cases)
    {
        ASSERT_TRUE(a) << c.doing;
        c.act(*a);
        EXPECT_EQ(TakeTrace(), c.trace) << c.doing;
    }
    EXPECT_FALSE(a);
}

TEST_F(LifeCycle, CopiesWakeAsAWholeAndDormantOnesWhenAsked)
{
    SceneObject* a = MakePair();
    // The copies take over this flag, which is why b wakes in them but is not enabled.
    a->Child(0)->Get<Recorder>()->SetEnabled(false);
    SceneObject* copy = SceneObject::Copy(*a);
    EXPECT_EQ(copy->Name(), "a(Clone)");
    EXPECT_EQ(TakeTrace(), "") << "the original is switched off, so its copy is";

    a->SetActive(true);
    TakeTrace();
    // The copy of an active object wakes inside Copy, before it can be renamed, so the trace still
    // has the name with "(Clone)".
    SceneObject::Copy(*a)->SetName("x");
    EXPECT_EQ(TakeTrace(), "a(Clone).wake b.wake a(Clone).enabled");

    SceneObject* dormant = SceneObject::CopyDormant(*a);
    dormant->SetName("y");
    // A dormant copy holds its calls back until Wake, which leaves time to rename and extend it.
    // It then has two recorders on y, hence two entries each for wake and enabled.
    dormant->Add<Recorder>();
    EXPECT_EQ(TakeTrace(), "");
    dormant->Wake();
    EXPECT_EQ(TakeTrace(), "y.wake y.wake b.wake y.enabled y.enabled");

    copy->SetName("z");
    // Waking does not need an active object, but enabling does. SetActive afterwards brings only
    // the enabled call, as waking is not repeated.
    copy->Wake();
    EXPECT_EQ(TakeTrace(), "z.wake b.wake") << "views are stored switched off and woken by their loader";
    copy->SetActive(true);
    EXPECT_EQ(TakeTrace(), "z.enabled");
}

TEST_F(LifeCycle, ObjectsMayEndInsideTheirOwnCalls)
{
    const Ref<SceneObject> a = MakePair();
    Recorder* parent = a->Get<Recorder>();
    parent->inWake = [&]
    {
        // Ends the object in the middle of its own waking. It was not enabled yet, so it gets no
        // disabled call, and the child, not woken yet, gets no call at all.
        a->DestroyAtOnce();
        EXPECT_FALSE(a);
        parent->Owner(); // the memory must still be there
    };
    a->SetActive(true);
    EXPECT_EQ(TakeTrace(), "a.wake a.destroyed");

    const Ref<SceneObject> b = MakePair();
    b->SetActive(true);
    // Here b is the Ref to the parent, which is named "a". The parent's frame call destroys the
    // child, and the child's disabled call destroys the parent in turn while its own end is still
    // under way. Both must still be disabled and destroyed exactly once, and no frame or late call
    // may follow.
    b->FindChild("b")->Get<Recorder>()->inDisabled = [&] { b->DestroyAtOnce(); };
    b->Get<Recorder>()->inFrame = [&] { b->FindChild("b")->DestroyAtOnce(); };
    TakeTrace();
    Step();
    EXPECT_EQ(TakeTrace(), "a.first b.first a.frame b.disabled a.disabled a.destroyed b.destroyed");
    EXPECT_FALSE(b);
}

TEST_F(LifeCycle, EndingLaterWaitsForGameTime)
{
    const Ref<SceneObject> soon = SceneObject::Create("soon");
    const Ref<SceneObject> later = SceneObject::Create("later");
    soon->DestroyAfter(0);
    later->DestroyAfter(0.2f);
    // The steps bring the game time to 0.1, 0.1 and 0.2 s. The middle one stands still at scale 0,
    // so the object due at 0.2 s lasts until the third, while a delay of 0 ends with the first.
    for (const auto& [scale, there] : {std::pair(1.0f, true), {0.0f, true}, {1.0f, false}})
    {
        Clock::SetTimeScale(scale);
        Step(0.1f);
        EXPECT_FALSE(soon);
        EXPECT_EQ(static_cast<bool>(later), there);
    }
}

TEST_F(LifeCycle, AWholeSubtreeSwitchesOnAsOne)
{
    SceneObject* a = MakePair();
    SceneObject* b = a->Child(0);
    b->SetActive(false);
    // Sets the flag of each object below as well, so b comes on although it was switched off by
    // itself. The call with false likewise leaves b's own flag off.
    a->SetActiveWithSubtree(true);
    EXPECT_EQ(TakeTrace(), "a.wake b.wake a.enabled b.enabled");
    a->SetActiveWithSubtree(false);
    EXPECT_EQ(TakeTrace(), "a.disabled b.disabled");
    a->SetActive(true);
    EXPECT_EQ(TakeTrace(), "a.enabled") << "the child's own flag is off";
}

TEST_F(LifeCycle, FrameCallsGoByGroupThenAgeAndNewcomersWait)
{
    Recorder* view = SceneObject::Create("view")->Add<Recorder>();
    SceneObject::Create("service")->Add<Service>();
    SceneObject* late = SceneObject::Create("late");
    // A component added during the frame calls is woken and enabled at once, but gets no frame or
    // late call in this step. Its first frame is the next one, where it comes last as the
    // youngest.
    view->inFrame = [&]
    {
        late->GetOrAdd<Recorder>();
        view->inFrame = nullptr;
    };
    TakeTrace();
    Step();
    EXPECT_EQ(TakeTrace(),
              "service.first view.first service.frame view.frame late.wake late.enabled service.late view.late");
    Step();
    EXPECT_EQ(TakeTrace(), "late.first service.frame view.frame late.frame service.late view.late late.late");
}

TEST_F(LifeCycle, AThrowingCallIsLoggedWithItsPlaceAndTheFrameGoesOn)
{
    LogLines log;
    SceneObject* a = MakePair();
    // The exception costs a only the rest of this one call: b still gets its frame, and a its late
    // call.
    a->Get<Recorder>()->inFrame = [] { throw std::runtime_error("broken"); };
    a->SetActive(true);
    TakeTrace();
    Step();
    EXPECT_EQ(TakeTrace(), "a.first b.first a.frame b.frame a.late b.late");
    EXPECT_THAT(log.Take(LogKind::Exception), ElementsAre("Recorder.OnFrame on a: broken"));
}

TEST_F(LifeCycle, PauseIsToldBeforeFramesStopAndQuittingBeforeAnythingEnds)
{
    MakePair()->SetActive(true);
    Step();
    TakeTrace();
    App::SetPaused(true);
    EXPECT_EQ(TakeTrace(), "a.paused b.paused");
    Step();
    // Resuming is told with the next step and not from within this call, unlike pausing. The step
    // taken while paused leaves no trace either.
    App::SetPaused(false);
    EXPECT_EQ(TakeTrace(), "");
    Step();
    EXPECT_EQ(TakeTrace(), "a.resumed b.resumed a.frame b.frame a.late b.late");
    // Needs no further step: all are told of quitting while everything is still alive, and only
    // then do the objects end.
    App::Stop();
    EXPECT_EQ(TakeTrace(), "a.quitting b.quitting a.disabled b.disabled a.destroyed b.destroyed");
}
