#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// What a buff does; numbers of the buff table.
enum class eBuffType : int32_t
{
    DEFAULT = 0, // nothing but its looks
    DIZZY = 1,
    PUZZLE = 2,
    FLOAT = 3,
    REDUCE_HP = 4,
    SILENCE = 5,
    REDUCE_SP = 6,
    LOW_DOWN_PROPERTY = 7,
    LAUGHED = 8,
    IMMUNE_PHYSICAL_ATTACK = 9,
    IMMUNE_MAGIC_ATTACK = 10,
    SHIELD_ATTACK = 12,
    REVERSE_ATTACK = 13,
    REDUCE_ATTACK = 14,
    EXTERN_ATTACK = 15,
    RECOVER_HP = 16,
    RECOVER_SP = 17,
    INCREASE_ABILITY = 18,
    TRANSFORM = 19,
    RIVIVAL = 20,
    PURE = 21,
    IMMUNE = 22, // against groups of buffs
    SOLID = 23,
    INTERRUPT = 25,
    HARDSTRAIGHT = 26,
    INVINCIBLE = 27,
    SCALE = 28,
    PER_RECOVER_HP = 30,
    PER_CUT_HURT = 31,
    PER_REDUCE_PDEFENCE = 32,
    PER_REDUCE_MDEFENCE = 33,
    INVISIBLE = 35,
    VISIBLE = 36,
    VampireHpValue = 51,
    VampireDamagePercent = 52,
    CRITICAL = 60,
    VampireGold = 61,
    FLAG = 62,
    LETHARGY = 63,
    CullingBlade = 64,
};
ENUM_NAMES(eBuffType, DEFAULT, DIZZY, PUZZLE, FLOAT, REDUCE_HP, SILENCE, REDUCE_SP, LOW_DOWN_PROPERTY, LAUGHED,
           IMMUNE_PHYSICAL_ATTACK, IMMUNE_MAGIC_ATTACK, SHIELD_ATTACK, REVERSE_ATTACK, REDUCE_ATTACK, EXTERN_ATTACK,
           RECOVER_HP, RECOVER_SP, INCREASE_ABILITY, TRANSFORM, RIVIVAL, PURE, IMMUNE, SOLID, INTERRUPT, HARDSTRAIGHT,
           INVINCIBLE, SCALE, PER_RECOVER_HP, PER_CUT_HURT, PER_REDUCE_PDEFENCE, PER_REDUCE_MDEFENCE, INVISIBLE,
           VISIBLE, VampireHpValue, VampireDamagePercent, CRITICAL, VampireGold, FLAG, LETHARGY, CullingBlade)

/// What happens when a unit already has the buff.
enum class eBuffOverlappingType : int32_t
{
    NONE,        // it is refused
    INDEPENDENT, // one more beside it
    ADDING,      // the old one grows stronger
    REPLACE,
    MAX, // no rule, but their number
};
ENUM_NAMES(eBuffOverlappingType, NONE, INDEPENDENT, ADDING, REPLACE, MAX)
