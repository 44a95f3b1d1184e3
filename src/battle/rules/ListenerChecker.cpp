/*
 * Two checks for listener rows: one returns without logging, the other answers false.
 */
#include "battle/rules/ListenerChecker.h"

namespace ListenerChecker
{

void CheckBufferCount(const CONFIG_battle::ListenerCfg&, bool) {}

bool CheckSkillCondition(const std::vector<std::string>&, const std::string&)
{
    return {};
}

} // namespace ListenerChecker
