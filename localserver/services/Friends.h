#pragma once

#include <string>

namespace localserver
{
class Player;

/// Whether he wants to hear nothing of the other one.
bool HasBlocked(Player& player, const std::string& other);
} // namespace localserver
