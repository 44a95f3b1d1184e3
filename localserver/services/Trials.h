#pragma once

#include "tables/pve/PveTables.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <map>

namespace localserver
{
class Player;

/// What a player has done in a daily trial: the trial and fortune copies, and both celestial ones.
struct TrialState
{
    int32_t used = 0;   // tries, since the day began or he bought them back
    int32_t resets = 0; // how often he has bought them back today
    int32_t passStar = 0;
    std::map<int32_t, int32_t> coins; // by fortune level: what his best fight there has brought
};
RECORD_FIELDS(TrialState, used, resets, passStar, coins)

/// By the trial's id in copyInfo.
TrialState& TrialOf(Player& player, int32_t trial);
int32_t TriesLeft(Player& player, const CONFIG_pve::copyInfo& trial);
/// Whether today is one of its days.
bool IsTrialDay(const Player& player, const CONFIG_pve::copyInfo& trial);
/// The trial that a level belongs to; none for other levels.
CONFIG_pve::copyInfo::Pointer TrialWithLevel(const Player& player, int32_t level);
} // namespace localserver
