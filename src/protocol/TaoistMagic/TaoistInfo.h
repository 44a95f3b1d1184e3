#pragma once

#include <cstdint>
#include <memory>

/// One Taoist art of the player. The client remembers the level before the latest change to show the step between them.
struct TaoistInfo
{
    int32_t taoistID = 0;
    int32_t level = 0;
    int32_t lastLevel = 0;

    /// An art that shows no step.
    static std::shared_ptr<TaoistInfo> Create(int32_t taoistId, int32_t level)
    {
        return std::make_shared<TaoistInfo>(TaoistInfo{taoistId, level, level});
    }

    void setlevel(int32_t newLevel)
    {
        lastLevel = level;
        level = newLevel;
    }
};
