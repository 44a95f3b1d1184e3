#pragma once

#include <cstdint>
#include <vector>

namespace localserver
{
class Player;

/// Who stands on the arena's ladder, the best one first.
std::vector<Player*> ArenaFighters(const Player& player);
/// That he has ever held; 0 before he first came.
int32_t BestArenaPlace(Player& player);
} // namespace localserver
