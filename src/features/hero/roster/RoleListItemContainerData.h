#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <string>

/// How the player stands with a hero.
enum class RoleHasType : int32_t
{
    Has,
    None,
    Summon, // he has enough soul stones for him
    Player, // the roster makes no difference between the last two
    Hero,
};
ENUM_NAMES(RoleHasType, Has, None, Summon, Player, Hero)

/// Whom the roster shows: all, or those of one row in battle.
enum class RoleArrangeType : int32_t
{
    All,
    Front,
    Middle,
    Behind,
};
ENUM_NAMES(RoleArrangeType, All, Front, Middle, Behind)

/// One hero in a row of the roster.
struct RoleListItemData
{
    int32_t modelId = 0; // 0: nobody
    std::string templateId;
    RoleHasType hasType = RoleHasType::Has;
};

/// A row of the roster: two heroes, or the line above those whom the player lacks.
struct RoleListItemContainerData
{
    RoleListItemData left;
    RoleListItemData right;
    bool justShowDivideLine = false;
};
