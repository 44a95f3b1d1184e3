/*
 * Decides from the unlock table and the role's level whether an icon shows. The first row of the
 * icon's type counts.
 */
#include "activity/ActivityIconUnlockHelper.h"

#include "util/Numbers.h"

#include <algorithm>

bool ActivityIconUnlockHelper::CheckActivityIconActive(eActivityIcon icon, int32_t roleLevel)
{
    const auto rows = CONFIG_ActivityIconUnlock::ActivityIconUnlock::Values();
    const auto row = std::find_if(rows.begin(), rows.end(),
                                  [icon](const auto& each) { return each->IconType == static_cast<int32_t>(icon); });
    // With an ActiveLevel of 20 the icon is missing at level 19 and there at 20.
    return row == rows.end() || roleLevel >= (*row)->ActiveLevel;
}

bool ActivityIconUnlockHelper::CheckActivityIconActiveByInt(const std::string& icon, int32_t roleLevel)
{
    return CheckActivityIconActive(static_cast<eActivityIcon>(ParseInt(icon)), roleLevel);
}
