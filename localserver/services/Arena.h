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
/// For each evening at nine since the last time, by the places that he has in both arenas. Before two players change
/// places, both are paid.
void PayForArenaPlaces(Player& player);
} // namespace localserver
