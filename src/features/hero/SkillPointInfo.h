#pragma once

#include <cstdint>

/// The points that raising skills costs, as of the server's last answer and of what happened since.
struct SkillPointInfo
{
    int32_t RemainSkillPoint = 0;
    int32_t MaxSkillPoint = 0;
    int32_t RemainSeconds = 0; // until the next one comes back
    int32_t RecoverPoints = 0; // 0 while none comes back
};
