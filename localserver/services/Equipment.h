#pragma once

#include "playerdata/EquipDataHolder.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

struct RoleBaseInfo;
struct RoleQualityCfg;

namespace localserver
{
class Player;

/// The items that a step of quality asks for, in the order of their places.
std::array<int32_t, 6> PiecesOf(const RoleQualityCfg& step);
/// What the role wears.
std::vector<EquipItem> EquipmentOf(const Player& player, const std::string& role);
/// All that his quality asks for, at no cost: for those who have no client to do it.
void Equip(Player& player, const std::string& role);
/// For a role who is about to have another career. What was attached comes back as material, and where that career
/// wears something else, the pieces come back too.
void ChangeEquipment(Player& player, const RoleBaseInfo& role, const std::string& nextQuality);
} // namespace localserver
