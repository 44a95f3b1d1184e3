#pragma once

#include <cstdint>

/// The store in which the player spends the score of his team battles.
namespace TeamBattleExchangeLogic
{
/// The score among the items.
constexpr int32_t ScoreItem = 14;

void Show();
/// Draws the open store anew.
void UpdateView();

int32_t MyIntergral();
} // namespace TeamBattleExchangeLogic
