#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>

/// Counts seconds down.
class ActivityTimeCD : public engine::Component
{
    COMPONENT(ActivityTimeCD, engine::Component)

public:
    /// Calls back now and after each second with what is left, down to 0, and a second later that it is over. Takes the
    /// place of the count before; a negative time only ends that one, and gives false.
    bool ResetCDTime(int32_t time, std::function<void(int32_t)> callback, std::function<void()> endCallback = {});
    void ClearCDTime();

protected:
    /// Counts on from the present number, which it tells at once.
    void Resume();

private:
    void Tick(int64_t end);

    int32_t m_CDTime = 0;
    std::function<void(int32_t)> m_callback;
    std::function<void()> m_endCallback;
};
