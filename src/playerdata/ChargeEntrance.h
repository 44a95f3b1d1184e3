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
