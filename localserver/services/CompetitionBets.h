#pragma once

namespace localserver
{
class Player;

/// Pays his bets on matches that are decided.
void SettleBets(Player& player);
} // namespace localserver
