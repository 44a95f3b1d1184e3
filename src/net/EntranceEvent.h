#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// The bus tells with these where the player enters.
enum class EntranceEvent : int32_t
{
    Entrance,       // a window, with its ViewID
    ChargeEntrance, // the charge window, with an eChargeEntranceType
};
ENUM_NAMES(EntranceEvent, Entrance, ChargeEntrance)
