#pragma once

#include <string>
#include <vector>

namespace CONFIG_battle
{
struct ListenerCfg;
}

namespace ListenerChecker
{
/// A line in the log when the row grants nothing.
void CheckBufferCount(const CONFIG_battle::ListenerCfg& cfg, bool isEmpty);
/// Whether one of the ids stands in that of the skill; without ids every skill passes.
bool CheckSkillCondition(const std::vector<std::string>& skillIds, const std::string& skillId);
} // namespace ListenerChecker
