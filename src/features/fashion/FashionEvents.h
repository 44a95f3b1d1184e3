#pragma once

#include "util/EnumNames.h"

#include <cstdint>

enum class FashionEvents : int32_t
{
    FashionUpdate, // one of the player's fashions has changed
};
ENUM_NAMES(FashionEvents, FashionUpdate)

enum class FashionChangedEvent : int32_t
{
    FashionChanged, // the server has told what the main role wears
};
ENUM_NAMES(FashionChangedEvent, FashionChanged)

enum class PlayerModuleEvents : int32_t
{
    PlayerModuleUpdate, // the main role's models are to be made anew
};
ENUM_NAMES(PlayerModuleEvents, PlayerModuleUpdate)
