#pragma once

#include "playerdata/EmbattlePositionDataHolder.h"

namespace localserver
{
class Player;

/// Whoever stands in the lineup for usual battles that the player has stored under the key; nobody but him without one.
std::vector<EmbattleHeroPosition> StoredLineup(const Player& player, const std::string& key);
} // namespace localserver
