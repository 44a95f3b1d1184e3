#include "randomboss/RBCountDown.h"

#include "engine/scene/Component.h"
#include "engine/time/Clock.h"

#include <cmath>

void RBCountDown::Start(engine::Component& owner, const std::string& name, float seconds, float last,
                        std::function<void(int32_t)> show, std::function<void()> end)
{
    show(static_cast<int32_t>(seconds));
    owner.CallRepeatedly(
        name, 1, 1,
        [&owner, name, seconds, last, show, end = std::move(end), start = engine::Clock::NowMilliseconds()]
        {
            // No call comes while the phone is put aside, and only the wall clock runs while it sleeps.
            const auto passed = static_cast<float>(engine::Clock::NowMilliseconds() - start) / 1000;
            const float left = seconds - std::round(passed);
            if (left >= last)
            {
                show(static_cast<int32_t>(left));
            }
            if (left - 1 < last)
            {
                const auto onEnd = end; // ends with the calls
                owner.CancelCalls(name);
                onEnd();
            }
        });
}
