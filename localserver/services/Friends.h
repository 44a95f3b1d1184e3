#pragma once

#include <cstdint>
#include <string>

namespace localserver
{
class Player;

/// Whether he wants to hear nothing of the other one.
bool HasBlocked(Player& player, const std::string& other);
bool IsFriend(Player& player, const std::string& other);
int32_t CountFriends(Player& player);
} // namespace localserver
