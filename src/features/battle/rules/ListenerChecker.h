#pragma once

#include <string>
#include <string_view>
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
bool CheckSkillCondition(const std::vector<std::string>& skillIds, std::string_view skillId);
/// Whether a row that names this skill means the other one: "1001" also means "1001_3".
bool IsMeant(std::string_view named, std::string_view skillId);
} // namespace ListenerChecker
