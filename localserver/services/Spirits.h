#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace localserver
{
class Player;

/// What a role's spirits add to him, by the attributes' names for players.
std::vector<std::pair<std::string, int32_t>> SpiritAttributesOf(const Player& player, const std::string& role);
} // namespace localserver
