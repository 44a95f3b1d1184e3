#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What stands in the main city: buildings, statues, traders, the player himself.
enum class eCityType : int32_t
{
    NONE = 0,
    Guild = 101,
    SecretArea = 102,
    Shop = 103,
    Gamble = 106,
    Activity = 107,
    Arena = 108,
    CareerWarrior = 109,
    CareerSwordsMan = 110,
    CareerMagic = 111,
    CareerPriest = 112,
    SecretStore = 113,
    BlackmarkStore = 114,
    GuildBoss = 115,
    MainHero = 116,
    PET = 117,
};
ENUM_NAMES(eCityType, NONE, Guild, SecretArea, Shop, Gamble, Activity, Arena, CareerWarrior, CareerSwordsMan,
           CareerMagic, CareerPriest, SecretStore, BlackmarkStore, GuildBoss, MainHero, PET)

/// Where the city's camera stands, or where it is on its way to.
enum class CamState : int32_t
{
    StopAtMiddle,
    StopAtLeft,
    StopAtRight,
    LeftToMiddle,
    MiddleToRight,
    MiddleToLeft,
    RightToMiddle,
};
ENUM_NAMES(CamState, StopAtMiddle, StopAtLeft, StopAtRight, LeftToMiddle, MiddleToRight, MiddleToLeft, RightToMiddle)
