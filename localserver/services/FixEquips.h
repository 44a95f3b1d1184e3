#pragma once

#include "equipment/FixEquipCfg.h"

#include <cstdint>
#include <map>
#include <string>

namespace localserver
{
class Player;

/// What the role's fix-equips of one kind add, by attribute: amounts, or hundredths of a percent.
std::map<std::string, int32_t> FixEquipAttributes(const Player& player, const std::string& role, FixEquipType kind);
} // namespace localserver
