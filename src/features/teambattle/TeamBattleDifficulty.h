#pragma once

#include <cstdint>
#include <string>

/// What players see of a difficulty.
namespace TeamBattleDifficulty
{
/// Of the boss whom the player meets there; empty when he isn't offered it.
std::string BossName(const std::string& hardId);
/// That the main role needs; 0 for an unknown one.
int32_t LimitLevel(const std::string& hardId);
bool IsLevelTooLow(const std::string& hardId);
} // namespace TeamBattleDifficulty
