#pragma once

#include <cstdint>

/// Whether the player's units release their skills by themselves: his choice for each kind of level, kept on the
/// device. Usual and elite levels share it. Scripts can take over both.
namespace AutoBattleLogic
{
void SetAutoBattle(int32_t levelType, bool isOn);
bool GetAutoBattle(int32_t levelType);
} // namespace AutoBattleLogic
