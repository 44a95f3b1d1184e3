#pragma once

#include <cstdint>
#include <memory>

struct ArmyFashion;

namespace localserver
{
class Player;

/// What he wears in battle.
std::shared_ptr<ArmyFashion> WornFashion(Player& player);
/// How many he owns, worn or not.
int32_t SuitsOf(const Player& player);
} // namespace localserver
