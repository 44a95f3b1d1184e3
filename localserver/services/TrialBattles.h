#pragma once

#include "tables/pve/PveTables.h"

#include <cstdint>

namespace CopyService
{
enum EResultType : int;
}

// What the requests around levels ask of the daily trials, whose levels have tries and stars in common.

namespace localserver
{
class Player;

/// Whether the player may win so often more in one of the trial's levels: ITEM_BACK, or why not. A fight that has begun
/// may end after midnight, when the trial is closed.
CopyService::EResultType MayTry(Player& player, const CONFIG_pve::copyInfo& trial, int32_t level, int32_t times,
                                bool hasBegun = false);
/// The same without a battle.
CopyService::EResultType MaySweepTrial(Player& player, const CONFIG_pve::copyInfo& trial, int32_t level, int32_t times);
void UseTries(Player& player, const CONFIG_pve::copyInfo& trial, int32_t times, int32_t stars);
} // namespace localserver
