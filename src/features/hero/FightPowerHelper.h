#pragma once

#include <cstdint>

/// Fighting power of whole lineups.
namespace FightPowerHelper
{
/// Of the campaign's: the one that the player has stored, else the main role alone.
int64_t GetNormalCopyFiveRoleFightPower();
} // namespace FightPowerHelper
