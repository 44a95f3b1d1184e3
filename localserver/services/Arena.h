#pragma once

#include <cstdint>
#include <string>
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
/// A reward for the score of a day that is over, which he hasn't taken. Both arenas have them.
void MailScoreReward(Player& player, const std::string& arena, int32_t score, const std::string& reward);
} // namespace localserver
