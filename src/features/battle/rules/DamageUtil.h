#pragma once

#include <cstdint>
#include <string>

class Character;

/// Life gained and lost outside the hits of skills. Nothing happens to the dead, nor for 0 or less.
namespace DamageUtil
{
void OnRecoverHp(Character& target, int64_t value, const std::string& label = {});
/// Nothing for a unit with a shield. The attacker may have left the battle.
void OnReduceHp(Character* attacker, Character& target, int64_t hurt, const std::string& label = {});
} // namespace DamageUtil
