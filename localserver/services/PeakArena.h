#pragma once

#include <cstdint>
#include <vector>

namespace localserver
{
class Player;

/// Who stands on the peak arena's ladder, the best one first.
std::vector<Player*> PeakArenaFighters(const Player& player);
int32_t PeakArenaPlace(const Player& player);
} // namespace localserver
