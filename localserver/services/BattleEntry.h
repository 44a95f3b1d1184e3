#pragma once

#include <cstdint>

namespace localserver
{
class Player;

/// Whether the last battle that the player was given is of this type (a CopyType), and hasn't been reported yet. Ask
/// before a report counts: then it counts once, and nobody reports what he hasn't fought.
bool TakeBattle(Player& player, int32_t levelType);
} // namespace localserver
