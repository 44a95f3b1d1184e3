#pragma once

#include "social/ranking/RankingType.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace localserver
{
class Player;

// Those of a player's zone, the best one first.

std::vector<Player*> Ranked(const Player& player, eRankingType ranking);
/// By any score. Whoever has none isn't there.
std::vector<Player*> RankedBy(const Player& player, const std::function<int64_t(Player&)>& scoreOf);
/// From 1 on; 0 for whoever isn't there.
int32_t PlaceIn(const std::vector<Player*>& ranked, const Player& player);
int32_t PlaceOf(const Player& player, eRankingType ranking);
} // namespace localserver
