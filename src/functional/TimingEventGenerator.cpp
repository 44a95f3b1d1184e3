/*
 * Builds countdowns on the two timers. Schedule shares one Countdown between the ticks; each tick
 * raises the count, calls the action and then checks whether the time is over. func wraps the
 * callback so that a looping countdown lengthens its own total.
 */
#include "functional/TimingEventGenerator.h"

#include "core/SafeRun.h"
#include "functional/RealTimeCounter.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "util/Numbers.h"

#include <memory>

namespace MultiTasks
{

RemovalAction TimingEventGenerator::Schedule(float totalSecond, float timingDurationSec, Callback act, bool realTime,
                                             bool runFirstTime)
{
    struct Countdown
    {
        TimingController controller;
        Callback act;
        RemovalAction cancel;
    };
    const auto countdown =
        std::make_shared<Countdown>(Countdown{TimingController(totalSecond, timingDurationSec), std::move(act), {}});
    const auto call = [](Countdown& countdown)
    {
        if (countdown.act)
        {
            SafeRun("running a countdown", [&] { countdown.act(countdown.controller); });
        }
    };
    // The check follows the call, so a callback can still prolong the countdown with
    // resetTotalSecond. A total of 3 with ticks of 1 s gives calls at 1, 2, 3 and 4, as 3 < 3 is
    // false.
    const auto tick = [countdown, call]
    {
        ++countdown->controller.m_counter;
        call(*countdown);
        if (countdown->controller.willTimeOut())
        {
            countdown->cancel();
        }
    };
    const RemovalAction cancel = realTime ? RealTimeCounter::Subscribe(tick, ToInt(timingDurationSec * 1000.0))
                                          : UnScaleUIThreadTimer::ScheduleLoop(timingDurationSec, tick);
    // Stored in time for the first tick, since neither timer calls the action while scheduling it.
    countdown->cancel = cancel;
    if (runFirstTime)
    {
        call(*countdown);
    }
    return cancel;
}

RemovalAction TimingEventGenerator::func(float DefaultTime, float TimeDuration, Callback callback, bool isLoop)
{
    const auto tick = [=](TimingController& controller)
    {
        if (callback)
        {
            callback(controller);
        }
        // With a total of 3 and ticks of 1 s, the third tick leaves 0 < 1, so the total becomes 6
        // before Schedule checks it.
        if (isLoop && controller.getTotal() - controller.getDuration() < TimeDuration)
        {
            controller.resetTotalSecond(controller.getTotal() + DefaultTime);
        }
    };
    return Schedule(DefaultTime, TimeDuration, tick, false, false);
}

} // namespace MultiTasks
