#pragma once

#include <cstdint>
#include <map>

namespace localserver
{
class Player;

/// Items and how many.
using RewardSums = std::map<int32_t, int32_t>;

// What one button takes, by the list in OneKeyRewards.cpp: each gives the player all rewards of its kind that wait for
// him, and adds them to the sums.

void TakeMainTaskRewards(Player& player, RewardSums& sums);
/// The client then gets a new list.
void TakeDailyTaskRewards(Player& player, RewardSums& sums);
void TakeArenaScoreRewards(Player& player, RewardSums& sums);
} // namespace localserver
