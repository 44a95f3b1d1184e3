#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace CONFIG_openLevelLimit
{
struct openLevelUnlock;
}

/// The list of what a new level has opened.
class UIOpenLevelUnlockLogic
{
public:
    /// Queues the list of the main role's level, if there is anything in it.
    static void Show();
    static std::vector<std::shared_ptr<const CONFIG_openLevelLimit::openLevelUnlock>> GetCfgList(int32_t level);
};
