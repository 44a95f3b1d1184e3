#pragma once

#include "core/RemovalAction.h"

#include <functional>

/// A plot's line that a screen has hidden by opening, as the battle's does when it comes back after a skill's own
/// scene. The plot waits for the line, so it shows again, unless the plot has ended.
class HiddenLine
{
public:
    /// The call comes once the screen is there.
    void Keep(std::function<void()> showAgain);
    void Forget() { m_listeners.Run(); }

private:
    RemovalActions m_listeners;
};
