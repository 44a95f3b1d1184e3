#pragma once

#include "util/EnumNames.h"

#include <cstdint>

// What the player's records tell on the event bus; their names are the events' names.

/// Of the main role.
enum class PlayerUpdateEvents : int32_t
{
    AttrUpdate,  // after each of the player's sync records
    MagicUpdate, // the magic weapon that he carries
    UpdateFromUserData,
    UpdateFromUserGameData,
    UpdateModelID,
    PlayerUpgrade, // his level rose
};
ENUM_NAMES(PlayerUpdateEvents, AttrUpdate, MagicUpdate, UpdateFromUserData, UpdateFromUserGameData, UpdateModelID,
           PlayerUpgrade)

/// Of any role, with the new record: a RoleBaseInfo.
enum class RoleDataUpdateEvent : int32_t
{
    BaseInfoUpdate,
};
ENUM_NAMES(RoleDataUpdateEvent, BaseInfoUpdate)

enum class RoleUpdateEvent : int32_t
{
    AttrInfoUpdate = 0, // of any role, with the new RoleAttrData
    FightUpdate = 2,    // all roles together grew stronger: the new fighting power and the increase
};
ENUM_NAMES(RoleUpdateEvent, AttrInfoUpdate, FightUpdate)
