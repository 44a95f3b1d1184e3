/*
 * Runs repeating timers, each due once a second, over the same five seconds of frames at time
 * scale 1, 0 and 2 and across a pause. Each row of the table starts one service with a counting
 * callback and gives back the action that removes it. The loop sets the scale, starts the service,
 * steps the frames and notes the count before it removes the service.
 */
#include "core/TimerManager.h"
#include "core/TimerMgr.h"
#include "engine/time/Clock.h"
#include "functional/AsynUITask.h"
#include "functional/RealTimeCounter.h"
#include "functional/TimingEventGenerator.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "support/HostTest.h"

using namespace GameFramework;
using namespace MultiTasks;

namespace
{

constexpr float QuarterSecond = 0.25f; // exact, so that its sums are

using Count = std::function<void()>;

} // namespace

class Clocks : public HostTest
{
protected:
    Clocks()
    {
        UnScaleUIThreadTimer::Init();
        AppFacade::Instance().AddManager<TimerManager>(ManagerName::Timer);
    }
};

TEST_F(Clocks, EachServiceKeepsToItsOwn)
{
    TimerMgr own;
    const auto timer = [](bool real)
    {
        return [real](Count count)
        { return TimerManager::Instance()->AddTimerEvent(std::make_shared<TimerInfo>(count, 1.0f, 0.0f, real)); };
    };
    const auto countdown = [](bool real)
    {
        return [real](Count count)
        {
            return TimingEventGenerator::Schedule(
                100, 1, [count](TimingController&) { count(); }, real, false);
        };
    };
    struct Case
    {
        const char* service;
        std::function<RemovalAction(Count)> start;
        // In 5 seconds at time scale 1, 0 and 2, and in the first frame after 5 seconds of pause.
        std::vector<int> calls;
    };
    // The own timer fires when more than a second has gone by and then counts from zero. At scale
    // 1 that is frames 5, 10, 15 and 20; at scale 2, with half a second a frame, it is each third
    // frame, so 6 times in 20.
    const Case cases[] = {
        {"scaled timer", timer(false), {5, 0, 10, 0}},
        {"real timer", timer(true), {5, 5, 5, 0}},
        {"task", [](Count count) { return AsynUITask::RunLoop(1, count); }, {5, 0, 10, 0}},
        {"own timer, above its time", [&](Count count) { return own.AddTimer(count, 1, false); }, {4, 0, 6, 0}},
        {"unscaled timer, one frame late",
         [](Count c) { return UnScaleUIThreadTimer::ScheduleLoop(1, c); },
         {4, 4, 4, 0}},
        {"unscaled countdown", countdown(false), {4, 4, 4, 0}},
        {"wall clock", [](Count count) { return RealTimeCounter::Subscribe(count, 1000); }, {5, 5, 5, 5}},
        {"countdown by the wall clock", countdown(true), {5, 5, 5, 5}},
    };
    for (const Case& c : cases)
    {
        std::vector<int> calls;
        // -1 is not a scale: it marks the run with the pause, which uses scale 1.
        for (const float scale : {1.0f, 0.0f, 2.0f, -1.0f})
        {
            const bool paused = scale < 0;
            engine::Clock::SetTimeScale(paused ? 1 : scale);
            Step(0); // the new scale counts from the next frame
            int count = 0;
            const RemovalAction removal = c.start([&] { ++count; });
            if (paused)
            {
                engine::App::SetPaused(true);
                StepFor(5);
                engine::App::SetPaused(false);
            }
            // 20 frames of 0.25 make the 5 seconds. After the pause a single frame shows what is
            // caught up: 5 calls at once by the wall clock.
            for (int frame = 0; frame < (paused ? 1 : 20); ++frame)
            {
                Step(QuarterSecond);
                own.Update();
            }
            calls.push_back(count);
            // The callback refers to the count of this turn, so the service has to be removed
            // before the turn ends.
            removal();
            Step(QuarterSecond);
            own.Update();
            EXPECT_EQ(count, calls.back()) << c.service << " goes on after its removal";
        }
        EXPECT_EQ(calls, c.calls) << c.service;
    }
}
