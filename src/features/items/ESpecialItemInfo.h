/*
 * Holds one amount per currency, each zero until set. RECORD_FIELDS names the same nine fields
 * again, so a new one has to go into both lists.
 */
#pragma once

#include "util/RecordFields.h"

#include <cstdint>

/// The currencies that a fight or a sweep gives.
struct ESpecialItemInfo
{
    int32_t coin = 0;
    int32_t gold = 0;
    int32_t power = 0;
    int32_t playerExp = 0;
    int32_t arenaCoin = 0;
    int32_t braveCoin = 0;
    int32_t guildCoin = 0;
    int32_t unendingWarCoin = 0;
    int32_t peakArenaCoin = 0;
};
RECORD_FIELDS(ESpecialItemInfo, coin, gold, power, playerExp, arenaCoin, braveCoin, guildCoin, unendingWarCoin,
              peakArenaCoin)
