#pragma once

#include "social/ranking/RankingType.h"

#include <cstdint>

namespace localserver
{
class Player;

/// 0 for whoever isn't ranked.
int32_t PlaceOf(const Player& player, eRankingType ranking);
} // namespace localserver
