#pragma once

#include "playerdata/EmbattlePositionDataHolder.h"

namespace localserver
{
class Player;

/// Who stands where.
using Places = std::vector<EmbattleHeroPosition>;

/// The lineup that a player has stored for a kind of battles (BattleCommon.eBattlePositionType, by default the usual
/// ones) under the key; nobody but him without one, or when it lacks him. A resident's is always the same.
Places StoredLineup(const Player& player, const std::string& key, int32_t type = 5);
/// Whether he has stored one under the key.
bool HasLineup(const Player& player, const std::string& key, int32_t type);
/// Whether everybody is the player's own and has a place of his own, the main role too.
bool IsLineup(const Player& player, const Places& places);
/// False, and nothing is stored, for what is none.
bool StoreLineup(Player& player, const std::string& key, const Places& places, int32_t type = 5);

/// His strongest four, the best one first.
std::vector<std::string> BestHeroes(const Player& player);
/// As a resident's lineup.
void StoreBestHeroes(Player& player);
} // namespace localserver
