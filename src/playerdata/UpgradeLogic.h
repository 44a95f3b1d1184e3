#pragma once

#include <cstdint>

/// The pop-up that celebrates a new level of the main role.
class UpgradeLogic
{
public:
    /// Queues it; it compares with the level before.
    static void Show(int32_t previousLevel);
};
