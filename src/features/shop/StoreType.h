/*
 * Names the game's stores by number, from General as 0 to Waken as 8; a store put in between
 * shifts those after it.
 */
#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// The stores of the game.
enum class eStoreType : int32_t
{
    General,
    Blackmark,
    Secret,
    Sport,
    ArenaStore,
    PeakStore,
    Union,
    Tower,
    Waken,
};
ENUM_NAMES(eStoreType, General, Blackmark, Secret, Sport, ArenaStore, PeakStore, Union, Tower, Waken)
