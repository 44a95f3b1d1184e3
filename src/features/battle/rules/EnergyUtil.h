#pragma once

#include <cstdint>
#include <string>

class Character;

/// Energy gained and lost. Nothing happens to the dead, nor for 0 or less.
namespace EnergyUtil
{
void OnRecoverSp(Character& target, int32_t value, bool isShown);
void OnReduceSp(Character& target, int32_t value, const std::string& label = {});
/// A line in the log: who, how much, and from what.
void LogEnergy(const Character& target, const std::string& source, int32_t change);
} // namespace EnergyUtil
