#pragma once

#include "util/GameTypes.h"

#include <cstdint>

/// An amount of a currency, as part of a reward.
struct ResourceData
{
    eSpecialItemId type = eSpecialItemId::Invalid;
    int32_t count = 0;
};
