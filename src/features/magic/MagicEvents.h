#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What happens to the player's magic weapons, on the event bus and without arguments; their names are the events'
/// names.
enum class MagicViewEvent : int32_t
{
    NORMAL_CHANGE_MAGIC, // he carries another one, or it looks different
    TEAM_CHANGE_MAGIC,
    MAGIC_FORGE,
};
ENUM_NAMES(MagicViewEvent, NORMAL_CHANGE_MAGIC, TEAM_CHANGE_MAGIC, MAGIC_FORGE)
