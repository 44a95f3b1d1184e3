#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What the equipment service has done, for the windows about one place. Their names are the events' names; the place
/// goes with EquipWorn.
enum class EquipEvent : int32_t
{
    EquipComposed,
    EquipWorn,
    EquipAttached,
};
ENUM_NAMES(EquipEvent, EquipComposed, EquipWorn, EquipAttached)
