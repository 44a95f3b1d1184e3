#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// What the tables say of an item, whatever its kind.
struct BaseItemCfg
{
    int32_t id = 0;
    std::string name;
    int32_t quality = 0; // number of its colour
    int32_t stackNum = 0;
    std::string icon; // below "Assets/Textures/"
    std::string atlas;
    std::string description;
    int32_t sellPrice = 0;
    int32_t cost = 0;
    int32_t enchantExp = 0;
    int32_t consumeType = 0;
    std::string attrDesc; // lines with ';' between them
    int32_t priority = 0; // in the bag, smaller ones first
};
RECORD_FIELDS(BaseItemCfg, id, name, quality, stackNum, icon, atlas, description, sellPrice, cost, enchantExp,
              consumeType, attrDesc, priority)

struct HeroEquipCfg : BaseItemCfg
{
    int32_t level = 0; // that its wearer must have
};
RECORD_FIELDS(HeroEquipCfg, id, name, quality, stackNum, icon, atlas, description, sellPrice, cost, enchantExp,
              consumeType, attrDesc, priority, level)

/// A magic weapon or a piece of one.
struct MagicCfg : BaseItemCfg
{
    int32_t skillId = 0;
    int32_t attackType = 0; // 0 physical, 1 spirit
    int32_t magicType = 0;  // 1 a piece, 2 a whole weapon
    int32_t uplevel = 0;    // the highest level that it can reach; below 1 the main role's own level
};
RECORD_FIELDS(MagicCfg, id, name, quality, stackNum, icon, atlas, description, sellPrice, cost, enchantExp, consumeType,
              attrDesc, priority, skillId, attackType, magicType, uplevel)

/// What a level of a magic weapon takes.
struct MagicExpCfg
{
    int32_t level = 0;
    std::string goodsId;
    int32_t factor = 0;
    int32_t exp = 0; // within the level
    int32_t moneyType = 0;
    int32_t cost = 0;
};
RECORD_FIELDS(MagicExpCfg, level, goodsId, factor, exp, moneyType, cost)

/// Fashion that is worn for a term.
struct FashionSpecialItem : BaseItemCfg
{
    std::string femaleIcon; // for women, where it isn't the same
};
RECORD_FIELDS(FashionSpecialItem, id, name, quality, stackNum, icon, atlas, description, sellPrice, cost, enchantExp,
              consumeType, attrDesc, priority, femaleIcon)
