#pragma once

#include "util/EnumNames.h"

#include <cstdint>

// Whom a skill reaches; numbers of the skill effect table.

enum class EffectTargetType : int32_t
{
    X_AXISNEAR = 1,
    ALL,
    FORWARD, // a place before the attacker
    MIN_HP_PERCENT,
    MAX_HP,
    FAR_DISTANCE,
    MAX_ATTACK,
    RANDOM_COMBO,
    FIX_DISTANCE,        // a place so far from the middle of the field
    FIX_TARGET_DISTANCE, // or from the target
    REAL_DISTANCE,
    Center, // a place among the side's units
    MAX_PHYSICS_ATTACK,
    MAX_SPIRIT_ATTACK,
    MAX_DEFENSE,
    MAX_PHYSICE_DEFENSE,
    MAX_SPIRIT_DEFENSE,
};
ENUM_NAMES(EffectTargetType, X_AXISNEAR, ALL, FORWARD, MIN_HP_PERCENT, MAX_HP, FAR_DISTANCE, MAX_ATTACK, RANDOM_COMBO,
           FIX_DISTANCE, FIX_TARGET_DISTANCE, REAL_DISTANCE, Center, MAX_PHYSICS_ATTACK, MAX_SPIRIT_ATTACK, MAX_DEFENSE,
           MAX_PHYSICE_DEFENSE, MAX_SPIRIT_DEFENSE)

/// Whose side.
enum class TargetType : int32_t
{
    Self,
    Rival,
};
ENUM_NAMES(TargetType, Self, Rival)

/// Whom a projectile hits, from the one at whom it flies.
enum class BulletType : int32_t
{
    Single = 1,
    Range,
    All,
};
ENUM_NAMES(BulletType, Single, Range, All)
