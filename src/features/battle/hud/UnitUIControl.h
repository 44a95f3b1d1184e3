#pragma once

#include <cstdint>
#include <string>

class Character;

/// Turns what happens to a unit into coloured labels over it. A number of 0 shows nothing. A label may end in names of
/// states in which alone it shows: "眩晕|Hurt|Run".
namespace UnitUIControl
{
void ShowUnitHpDamage(Character& unit, int64_t hurt, bool isCritical, const std::string& extText);
void ShowUnitHpRecover(Character& unit, int64_t recover, const std::string& extText);
void ShowUnitSpDamage(Character& unit, int32_t damage, const std::string& extText);
void ShowUnitSpRecover(Character& unit, int32_t recover);
void ShowUnitToneUp(Character& unit, int32_t value, const std::string& extText);
void ShowUnitToneDown(Character& unit, int32_t value, const std::string& extText);
void ShowUnitShield(Character& unit, int64_t value, const std::string& extText);
void ShowUnitSpecial(Character& unit, const std::string& extText);
void ShowUnitControled(Character& unit, const std::string& extText);
} // namespace UnitUIControl
