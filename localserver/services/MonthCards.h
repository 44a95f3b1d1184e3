#pragma once

#include <cstdint>

namespace localserver
{
class Player;

// The cards are told apart by the kind of product (a ChargeType) that buys them.

/// The player has bought it, or was given it. Nothing for other products.
void AddCardDays(Player& player, int32_t product);
/// He has as many days of it as one can have.
bool HasAllDays(Player& player, int32_t product);
} // namespace localserver
