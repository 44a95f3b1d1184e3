#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>

/// A splash for a set time, with the picture, the line and the seconds that the loading-version table gives.
class LoadingVersionLogic : public PSingleton<LoadingVersionLogic>
{
public:
    ~LoadingVersionLogic() { m_timer(); }

    /// The action runs when the time is over. Shown again, it begins anew.
    static void Show(std::function<void()> action);

private:
    void TimerUpdate();

    int32_t m_counter = 0; // steps since it was shown
    float m_duration = 0;
    RemovalAction m_timer;
    std::function<void()> m_action;
};
