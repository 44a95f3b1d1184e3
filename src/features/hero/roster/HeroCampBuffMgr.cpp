/*
 * Compares every hero's camp with the first one's; for an empty list the predicate, and so
 * front(), never runs.
 */
#include "hero/roster/HeroCampBuffMgr.h"

#include "playerdata/tagRoleData.h"

#include <algorithm>

bool HeroCampBuffMgr::isSameCamp(const std::vector<std::shared_ptr<tagRoleData>>& heroes)
{
    return std::ranges::all_of(heroes,
                               [&heroes](const auto& hero) { return hero->HeroCamp() == heroes.front()->HeroCamp(); });
}
