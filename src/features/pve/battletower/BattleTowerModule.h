#pragma once

#include <cstdint>
#include <string>

/// The battle tower for everybody else.
namespace BattleTowerModule
{
void ShowMain();

void HandleBattleTowerResult(bool isWin, int32_t remainTime);
void HandleBattleTowerBossResult(bool isWin, int32_t remainTime);

/// The top has been reached.
std::string ChallengeTopLevel();
/// The same, and whether to begin anew.
std::string ChallengeTopLevelReset();
} // namespace BattleTowerModule
