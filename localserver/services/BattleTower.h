#pragma once

#include <cstdint>

namespace localserver
{
class Player;

/// The highest floor of the battle tower that he ever reached.
int32_t HighestFloorOf(Player& player);
/// How often he has fought for floors.
int32_t CountTowerFights(Player& player);
/// How often he may begin anew today.
int32_t TowerResetsLeft(Player& player);
} // namespace localserver
