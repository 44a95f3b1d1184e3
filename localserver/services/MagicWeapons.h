#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

struct MagicCfg;

namespace localserver
{
class Player;

/// What the weapon that he carries adds to the main role, by the attributes' names for players.
std::vector<std::pair<std::string, int32_t>> WeaponAttributesOf(Player& player);

/// The item's row if it is a piece of a magic weapon.
std::shared_ptr<const MagicCfg> WeaponPiece(const Player& player, int32_t item);
/// So many weapons of their pieces. Returns why not, if so; then nothing is taken.
std::string ComposeWeapon(Player& player, const MagicCfg& piece, int32_t count);
/// Takes so many of a stack of weapons or pieces. Returns the items that the player gets for them, with their counts;
/// none when he hasn't got so many or they can't be taken apart.
std::vector<std::pair<int32_t, int32_t>> DecomposeWeapon(Player& player, const std::string& stack, int32_t count);
} // namespace localserver
