#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace localserver
{
class Player;

/// Who stands on the peak arena's ladder, the best one first.
std::vector<Player*> PeakArenaFighters(const Player& player);
int32_t PeakArenaPlace(const Player& player);
/// One of the player's teams there has this magic weapon, an item of his bag.
bool IsInPeakTeam(Player& player, const std::string& weapon);
} // namespace localserver
