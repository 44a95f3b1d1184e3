#pragma once

#include "playerdata/InlayDataHolder.h"

#include <string>
#include <vector>

namespace localserver
{
class Player;

/// The gems that a role bears, in the order of their places.
std::vector<InlayItem> GemsOf(const Player& player, const std::string& role);
} // namespace localserver
