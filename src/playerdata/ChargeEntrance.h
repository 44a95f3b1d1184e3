#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What sent the player to the charge window; purchases report it.
enum class eChargeEntranceType : int32_t
{
    Charge = 1, // the main screen's button
    FirstCharge = 2,
    GoldPoint = 3,
    Privilege = 4,
    Tips = 5, // he lacked something
};
ENUM_NAMES(eChargeEntranceType, Charge, FirstCharge, GoldPoint, Privilege, Tips)

/// The bus tells with these where the player enters.
enum class EntranceEvent : int32_t
{
    Entrance,       // a window, with its ViewID
    ChargeEntrance, // the charge window, with an eChargeEntranceType
};
ENUM_NAMES(EntranceEvent, Entrance, ChargeEntrance)
