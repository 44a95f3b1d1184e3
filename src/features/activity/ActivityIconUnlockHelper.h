#pragma once

#include "tables/Activity/ActivityIconUnlock.h"

#include <cstdint>
#include <string>

class ActivityIconUnlockHelper
{
public:
    /// Whether the main screen has the icon at this level of the main role; one that the table lacks it always has.
    static bool CheckActivityIconActive(eActivityIcon icon, int32_t roleLevel);
    /// For scripts: the icon's number as text.
    static bool CheckActivityIconActiveByInt(const std::string& icon, int32_t roleLevel);
};
