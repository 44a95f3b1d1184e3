#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// Where the buttons of activities, tasks, notices and hints send the player.
enum class GoToType : int32_t
{
    NONE = 0,
    TO_CONSUME = 1,
    TO_COPY = 2,
    TO_ELITE_COPY = 3,
    TO_TOWER = 4,
    TO_GAMBLE = 5,
    TO_RECHARGE = 6,
    TO_JBZD = 7,
    TO_LQSG = 8,
    TO_CELESTAL = 9,
    TO_BATTLE_TOWER = 10,
    TO_WARFARE = 11,
    TO_HERO = 12,
    TO_ARENA = 13,
    TO_TOWER_STORE = 14,
    TO_GROUP = 15,
    TO_MAGICWEAPON = 16,
    TO_STRENGTHEN = 17,
    TO_FRIEND = 18,
    TO_BUYPOWER = 19,
    TO_POWER_RANK = 20,
    TO_ARENA_RANK = 21,
    TO_SECRET_STORE = 22,
    TO_HERO_SKILL = 23,
    TO_HERO_FETTER = 24,
    TO_FIXEQUIP = 25,
    TO_TAOIST = 26,
    TO_INLAY = 27,
    TO_FASHION = 28,
    TO_SEVEN_DAY_GIFT = 29,
    TO_EvilBaoArrive = 30,
};
ENUM_NAMES(GoToType, NONE, TO_CONSUME, TO_COPY, TO_ELITE_COPY, TO_TOWER, TO_GAMBLE, TO_RECHARGE, TO_JBZD, TO_LQSG,
           TO_CELESTAL, TO_BATTLE_TOWER, TO_WARFARE, TO_HERO, TO_ARENA, TO_TOWER_STORE, TO_GROUP, TO_MAGICWEAPON,
           TO_STRENGTHEN, TO_FRIEND, TO_BUYPOWER, TO_POWER_RANK, TO_ARENA_RANK, TO_SECRET_STORE, TO_HERO_SKILL,
           TO_HERO_FETTER, TO_FIXEQUIP, TO_TAOIST, TO_INLAY, TO_FASHION, TO_SEVEN_DAY_GIFT, TO_EvilBaoArrive)

namespace GotoUtil
{
/// Opens the feature; nothing for NONE and TO_CONSUME.
void GoToView(GoToType target);
} // namespace GotoUtil
