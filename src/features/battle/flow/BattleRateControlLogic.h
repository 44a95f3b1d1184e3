#pragma once

#include <cstdint>
#include <string>
#include <utility>

/// The speed of battles: the player's choice for each kind of level, kept on the device. Usual and elite levels share
/// it. What is closed comes with a tip that says why.
namespace BattleRateControlLogic
{
/// 1, 2 or 3.
int32_t GetCurrentRate(int32_t levelType);
bool CurrentRateIsOpen(int32_t levelType, std::string& tip);
bool IsOpenWithRate(int32_t rate, std::string& tip);
/// What the button switches to.
int32_t GetNextRate(int32_t levelType, std::string& tip);

/// Stores it too.
void Apply(int32_t levelType, const std::string& rate);
void Apply(int32_t levelType);
/// The usual speed again.
void Clean();

void SaveRateSetting(int32_t levelType, const std::string& rate);
std::string RecoverRateSetting(int32_t levelType);
void ChangeRate(int32_t levelType);

// For scripts: the answer with its tip.

std::pair<int32_t, std::string> GetNextRateNoOut(int32_t levelType);
std::pair<bool, std::string> CurrentRateIsOpenNoOut(int32_t levelType);
std::pair<bool, std::string> IsOpenWithRateNoOut(int32_t rate);
} // namespace BattleRateControlLogic
