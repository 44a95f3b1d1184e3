#pragma once

#include <cstdint>
#include <memory>

struct MagicCfg;

namespace localserver
{
class Player;

/// The item's row if it is a piece of a magic weapon.
std::shared_ptr<const MagicCfg> WeaponPiece(const Player& player, int32_t item);
/// So many weapons of their pieces; false, and nothing is taken, when the player lacks something.
bool ComposeWeapon(Player& player, const MagicCfg& piece, int32_t count);
} // namespace localserver
