/*
 * Enumerations with set numbers, each followed by an ENUM_NAMES list that repeats its values for
 * lookups by name and number. A value has to stand in both places: IntEnumHelper::getIndex logs an
 * error and gives -1 for a number that the names don't cover. JsonRecord matches the keys of maps
 * by exact name where the enumeration has names, so the spelling is part of the data, odd as it
 * may look.
 */
#pragma once

#include "util/EnumNames.h"

#include <cstdint>

// Numbers that the server, the tables and many features share.

/// Currencies: items that are only counted.
enum class eSpecialItemId : int32_t
{
    Invalid = 0,
    Coin = 1,
    Gold = 2,
    Power = 3,
    PlayerExp = 4,
    ArenaCoin = 5,
    BraveCoin = 6,
    GuildCoin = 7,
    UnendingWarCoin = 8,
    PeakArenaCoin = 9,
    // The numbers jump from 9 to 15, so a number is no position: getIndex gives 10 for this one.
    WAKEN_PIECE = 15,
    WAKEN_KEY = 16,
    End = 20,
};
ENUM_NAMES(eSpecialItemId, Invalid, Coin, Gold, Power, PlayerExp, ArenaCoin, BraveCoin, GuildCoin, UnendingWarCoin,
           PeakArenaCoin, WAKEN_PIECE, WAKEN_KEY, End)

enum class eSex : int32_t
{
    // Ranked as unsigned, this comes last: getIndex gives 0 for women, 1 for men and 2 for None.
    None = -1,
    women = 0,
    men = 1,
};
ENUM_NAMES(eSex, None, women, men)

enum class eCareerType : int32_t
{
    // The numbers count up from 0, which makes SpellDivesion 5; a value put in between would shift
    // those behind it.
    None,
    Warrior,
    SwordsMan,
    Magican,
    Priest,
    SpellDivesion,
};
ENUM_NAMES(eCareerType, None, Warrior, SwordsMan, Magican, Priest, SpellDivesion)

/// How the value of a bonus counts.
enum class AttrValueType : int32_t
{
    Percentage,
    Value,
};
ENUM_NAMES(AttrValueType, Percentage, Value)

enum class eHeroCamp : int32_t
{
    // Counting starts at 1, so a zero is no camp.
    Kun_Lun = 1,
    Peng_Lai = 2,
    Jin_Ao = 3,
    Shang_Gu_Shen = 4,
};
ENUM_NAMES(eHeroCamp, Kun_Lun, Peng_Lai, Jin_Ao, Shang_Gu_Shen)

/// A role's attributes.
enum class eAttrIdDef : int32_t
{
    // The underscore keeps the name apart from the macro NULL.
    NULL_ = 0,
    LIFE = 110,
    ENERGY = 120,
    ATTACK = 130,
    PHYSIQUE_DEF = 140,
    SPIRIT_DEF = 150,
    ATTACK_VAMPIRE = 160,
    CRITICAL = 170,
    CRITICAL_HURT = 180,
    TOUGHNESS = 190,
    LIFE_RECEIVE = 200,
    DODGE = 201,
    HIT = 202,
    ENERGY_RECEIVE = 210,
    STRUCK_ENERGY_RECEIVE = 220,
    ATTACK_ENERGY_RECEIVE = 230,
    ENERGY_TRANS = 240,
    ATTACK_DISTANCE = 250,
    ATTACK_SPEED = 260,
    MOVE_SPEED = 280,
    ATTACK_HURT_ADD = 290,
    CUT_HURT = 300,
    CUT_CRIT_HURT = 310,
    RESIST = 320,
    ADD_CURE = 330,
    CUT_CURE = 340,
    LIFE_GROWUP = 451,
    ATTACK_GROWUP = 452,
    PHYSICQUE_DEF_GROUUP = 453,
    SPIRIT_DEF_GROWUP = 454,
    ENCHANTEXP = 460,
    ATTACK_PERCENT = 500,
    PHYSICQUE_DEF_PERCENT = 501,
    SPIRIT_DEF_PERCENT = 502,
    LIFE_PERCENT = 503,
};
ENUM_NAMES(eAttrIdDef, NULL_, LIFE, ENERGY, ATTACK, PHYSIQUE_DEF, SPIRIT_DEF, ATTACK_VAMPIRE, CRITICAL, CRITICAL_HURT,
           TOUGHNESS, LIFE_RECEIVE, DODGE, HIT, ENERGY_RECEIVE, STRUCK_ENERGY_RECEIVE, ATTACK_ENERGY_RECEIVE,
           ENERGY_TRANS, ATTACK_DISTANCE, ATTACK_SPEED, MOVE_SPEED, ATTACK_HURT_ADD, CUT_HURT, CUT_CRIT_HURT, RESIST,
           ADD_CURE, CUT_CURE, LIFE_GROWUP, ATTACK_GROWUP, PHYSICQUE_DEF_GROUUP, SPIRIT_DEF_GROWUP, ENCHANTEXP,
           ATTACK_PERCENT, PHYSICQUE_DEF_PERCENT, SPIRIT_DEF_PERCENT, LIFE_PERCENT)
