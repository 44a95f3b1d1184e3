#pragma once

#include "playerdata/OpenLevelLimitHelper.h"

#include <string>

namespace localserver
{
class Player;

/// What to tell a player whose level is too low for a feature; empty when it is open.
std::string WhyClosed(const Player& player, eOpenLevelType feature);
bool IsOpen(const Player& player, eOpenLevelType feature);
} // namespace localserver
