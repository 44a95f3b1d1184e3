#pragma once

#include <cstdint>

namespace localserver
{
class Player;

/// How often others have praised him.
int32_t PopularityOf(Player& player);
} // namespace localserver
