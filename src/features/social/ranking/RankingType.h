#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// The rankings, by their rows in the ranking table.
enum class eRankingType : int32_t
{
    AREN = 101,
    PEAK_ARENA = 105,
    FIGHTING_ALL = 201, // power of all of a player's roles
    ATHLETICS_FIGHTING = 202,
    TEAM_FIGHTING_ALL = 203, // power of those in his lineup
    LEVEL_ALL = 301,
    GANGS = 401,
    GANGS_NUMBER = 402,
    GANGS_BUILDING = 403,
    GANGS_RESOURCES = 404,
    GANGS_FIGHTING = 405, // the only one whose rows are guilds
    ENDLESS = 501,
    GLORY = 502,
    POPULARITY_RANK = 601,
};
ENUM_NAMES(eRankingType, AREN, PEAK_ARENA, FIGHTING_ALL, ATHLETICS_FIGHTING, TEAM_FIGHTING_ALL, LEVEL_ALL, GANGS,
           GANGS_NUMBER, GANGS_BUILDING, GANGS_RESOURCES, GANGS_FIGHTING, ENDLESS, GLORY, POPULARITY_RANK)
