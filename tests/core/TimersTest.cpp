/*
 * Checks three kinds of timers with frames of chosen lengths. The manager's timers carry spare
 * time over to the next round and can be stopped, removed or cancelled from outside or from within
 * their own call. TimerMgr has to be updated by its owner and drops spare time, and MyTimer merely
 * answers when asked.
 */
#include "core/MyTimer.h"
#include "core/TimerManager.h"
#include "core/TimerMgr.h"
#include "support/HostTest.h"

using namespace GameFramework;

class Timers : public HostTest
{
protected:
    /// The frames of the given length, from 1, in which the timer fires.
    std::vector<int> FiringFrames(const std::shared_ptr<TimerInfo>& info, int frames, float length)
    {
        std::vector<int> fired;
        for (int frame = 1; frame <= frames; ++frame)
        {
            const int64_t before = info->tick;
            Step(length);
            // Adds the frame once for each tick, so a timer firing twice in a frame would list it
            // twice.
            fired.insert(fired.end(), static_cast<size_t>(info->tick - before), frame);
        }
        return fired;
    }

    TimerManager* manager = AppFacade::Instance().AddManager<TimerManager>(ManagerName::Timer);
};

TEST_F(Timers, CarryTheRemainderOverAndEndWithTheirLife)
{
    const auto none = [] {};
    const auto endless = std::make_shared<TimerInfo>(none, 1.0f);
    manager->AddTimerEvent(endless);
    // Adding the same timer again must not make it run at double speed.
    manager->AddTimerEvent(endless);
    // Four frames make 1.2 s and leave 0.2; three more make 1.1, so frame 7 fires instead of frame
    // 8.
    EXPECT_EQ(FiringFrames(endless, 8, 0.3f), (std::vector{4, 7}));
    EXPECT_EQ(FiringFrames(endless, 2, 5), (std::vector{1, 2})) << "once a frame at most";

    const auto mortal = std::make_shared<TimerInfo>(none, 1.0f, 3.0f, true);
    manager->AddTimerEvent(mortal);
    // The third argument limits its life to 3 s, so it fires at 1, 2 and 3 s and then no more.
    EXPECT_EQ(FiringFrames(mortal, 20, 0.5f), (std::vector{2, 4, 6}));
}

TEST_F(Timers, StopResumeAndRemove)
{
    int calls = 0;
    const auto info = std::make_shared<TimerInfo>([&] { ++calls; }, 0.1f);
    const RemovalAction removal = manager->AddTimerEvent(info);
    // Runs the action, then counts the calls in two frames. Each frame is longer than the interval
    // of 0.1 s, so a running timer gives 2.
    const auto after = [&](const std::function<void()>& act)
    {
        act();
        calls = 0;
        Step(0.25f);
        Step(0.25f);
        return calls;
    };
    EXPECT_EQ(after([] {}), 2);
    EXPECT_EQ(after([&] { manager->StopTimerEvent(info); }), 0);
    EXPECT_EQ(after([&] { manager->ResumeTimerEvent(info); }), 0) << "only its own flag lets it go on";
    EXPECT_EQ(after([&] { info->stop = false; }), 2);
    EXPECT_EQ(after(
                  [&]
                  {
                      // A removal only takes hold at a later frame, so resuming before that takes
                      // it back.
                      manager->RemoveTimerEvent(info);
                      manager->ResumeTimerEvent(info);
                  }),
              2);
    EXPECT_EQ(after(removal), 0);
    EXPECT_EQ(after([&] { manager->AddTimerEvent(info); }), 2);
    info->target = [&]
    {
        ++calls;
        // Clears the list while the manager is going through it; the second frame finds no timer.
        manager->CleanAllTimerEvent();
    };
    EXPECT_EQ(after([] {}), 1) << "it cleaned itself away";
    // A missing timer or an interval of 0 is refused, and the returned action is empty.
    EXPECT_FALSE(manager->AddTimerEvent(nullptr));
    EXPECT_FALSE(manager->AddTimerEvent(std::make_shared<TimerInfo>([] {}, 0.0f)));
}

TEST_F(Timers, ACancelledCallIsStillFollowed)
{
    std::string trace;
    const auto note = [&](const char* text) { return [&trace, text] { trace += text; }; };
    manager->CallDelay(0.5f, note("a"), note("A"));
    // Cancelling drops "b", but its follow-up "B" still runs in its turn.
    manager->CallDelay(0.5f, note("b"), note("B"))->Cancel();
    manager->CallAtNextFrame(note("c"), note("C"));
    Step(0.5f);
    EXPECT_EQ(trace, "aABcC");
}

TEST_F(Timers, OwnTimersDropTheExcess)
{
    TimerMgr timers;
    std::string trace;
    const auto note = [&](char text) { return [&trace, text] { trace += text; }; };
    timers.AddTimer(note('1'), 0.5f, true);
    const RemovalAction removal = timers.AddTimer(note('2'), 0.5f, true);
    timers.AddTimer(note('r'), 0.5f, false);
    removal();
    for (int frame = 1; frame <= 6; ++frame)
    {
        Step(0.25f);
        timers.Update();
        trace += '|';
    }
    // A timer fires once more than 0.5 s have passed, so in frame 3 at 0.75 s. The spare 0.25 s
    // are dropped, and the repeating one fires next in frame 6. The removed '2' is never heard.
    EXPECT_EQ(trace, "||1r|||r|");
}

TEST_F(Timers, PolledTimer)
{
    using ClientUtils::MyTimer;
    constexpr float Rounding = 1e-3f; // real time has run on before the test
    Step(1);
    MyTimer timer;
    EXPECT_FALSE(timer.TimeOver()) << "never started";
    timer.Startup(2);
    Step(0.5f);
    EXPECT_FALSE(timer.TimeOver());
    EXPECT_NEAR(timer.GetRemain(), 1.5f, Rounding);
    Step(1.75f);
    EXPECT_TRUE(timer.TimeOver());
    // The end is reported once, after which the timer counts as not started.
    EXPECT_FALSE(timer.TimeOver());

    timer.Startup(10);
    Step(1.25f);
    // One second has passed, so the start moves on by exactly that: 1 + 10 - 1.25 leaves 9.75 s.
    EXPECT_TRUE(timer.ToNextTick(1));
    EXPECT_NEAR(timer.GetRemain(), 9.75f, Rounding) << "in step with the start";
    Step(3.5f);
    // Now 3.75 s have passed since that start. Moving it by one second would still leave it
    // behind, so it begins anew from the present with the full 10 s.
    EXPECT_TRUE(timer.ToNextTick(1));
    EXPECT_NEAR(timer.GetRemain(), 10, Rounding) << "too late to keep step";
    EXPECT_FALSE(timer.ToNextTick(1));
}
