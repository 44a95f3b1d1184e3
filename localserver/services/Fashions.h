#pragma once

#include <memory>

struct ArmyFashion;

namespace localserver
{
class Player;

/// What he wears in battle.
std::shared_ptr<ArmyFashion> WornFashion(Player& player);
} // namespace localserver
