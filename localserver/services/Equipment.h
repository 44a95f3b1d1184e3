#pragma once

#include "playerdata/EquipDataHolder.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

struct RoleQualityCfg;

namespace localserver
{
class Player;

/// The items that a step of quality asks for, in the order of their places.
std::array<int32_t, 6> PiecesOf(const RoleQualityCfg& step);
/// What the role wears.
std::vector<EquipItem> EquipmentOf(const Player& player, const std::string& role);
} // namespace localserver
