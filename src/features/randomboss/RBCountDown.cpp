#include "randomboss/RBCountDown.h"

#include "engine/scene/Component.h"

void RBCountDown::Start(engine::Component& owner, const std::string& name, float seconds, float last,
                        std::function<void(int32_t)> show, std::function<void()> end)
{
    show(static_cast<int32_t>(seconds));
    owner.CallRepeatedly(name, 1, 1,
                         [&owner, name, last, show, end = std::move(end), left = seconds - 1]() mutable
                         {
                             if (left >= last)
                             {
                                 show(static_cast<int32_t>(left));
                                 left -= 1;
                             }
                             if (left < last)
                             {
                                 const auto onEnd = end; // ends with the calls
                                 owner.CancelCalls(name);
                                 onEnd();
                             }
                         });
}
