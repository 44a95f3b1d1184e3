/*
 * Conditions for skills to be used by AI: the cooldown query answers false, and the lookup by
 * group gives an empty list.
 */
#include "battle/ai/ConditionChecker.h"

bool AICfgWraper::isInCD() const
{
    return {};
}

ConditionChecker::ConditionChecker() = default;

void ConditionChecker::SetCheckList(const std::vector<AICfgWraper::Row>&) {}

void ConditionChecker::addCdCount(float) {}

// Null here means no active entry.
AICfgWraper* ConditionChecker::GetActiveCfg()
{
    return {};
}

namespace AICfgMgr
{

std::vector<AICfgWraper::Row> GetByGroupId(int32_t)
{
    return {};
}

} // namespace AICfgMgr
