#pragma once

#include <cstdint>

namespace localserver
{
class Player;

/// How often he may begin his climb of the tower anew today.
int32_t TowerClimbsLeft(Player& player);
} // namespace localserver
