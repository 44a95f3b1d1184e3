#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace localserver
{
class Player;

/// What a role's bonds add to him, by the attributes' names for players.
struct BondBonuses
{
    std::vector<std::pair<std::string, int32_t>> amounts;
    std::vector<std::pair<std::string, int32_t>> shares; // in hundredths of a percent
};
BondBonuses BondBonusesOf(const Player& player, int32_t model);

/// Those with weapons and with heroes' own equipment; the attributes follow. After each request it happens by itself:
/// for replies that must tell of them already, as the client celebrates with a reply what it has heard of before.
void UpdateBondsWithSteps(Player& player);
} // namespace localserver
