#pragma once

#include <vector>

namespace localserver
{
class Player;

/// Who stands on the peak arena's ladder, the best one first.
std::vector<Player*> PeakArenaFighters(const Player& player);
} // namespace localserver
