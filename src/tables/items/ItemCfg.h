#pragma once

#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>
#include <tsl/ordered_map.h>

/// What a consumable is for: the values of consumeType.
enum class ConsumeType : int32_t
{
    CONSUME_TYPE_GEM = 8,
    CONSUME_TYPE_STRENGTH = 9,
    CONSUME_TYPE_MAGIC_STONE = 10,
    CONSUME_TYPE_EXP = 11,
    CONSUME_TYPE_ENCHANT = 12,
    CONSUME_TYPE_POWER = 13,
    CONSUME_TYPE_SWEEP_TICKET = 14,
    CONSUME_TYPE_SELL = 15,
    CONSUME_TYPE_VIP = 16,
    CONSUME_TYPE_TREASURE_BOX = 17,
    CONSUME_TYPE_FORGE_STONE = 18,
    CONSUME_TYPE_FORGE_SOUL = 19,
    CONSUME_TYPE_ADVANCE_MATERIAL = 20,
    CONSUME_TYPE_AWAKEING_MATERIAL = 21,
    CONSUME_TYPE_COMMON_SOUL = 24,
    CONSUME_TYPE_COMMON_GOLDEXCHANGE = 26,
};
ENUM_NAMES(ConsumeType, CONSUME_TYPE_GEM, CONSUME_TYPE_STRENGTH, CONSUME_TYPE_MAGIC_STONE, CONSUME_TYPE_EXP,
           CONSUME_TYPE_ENCHANT, CONSUME_TYPE_POWER, CONSUME_TYPE_SWEEP_TICKET, CONSUME_TYPE_SELL, CONSUME_TYPE_VIP,
           CONSUME_TYPE_TREASURE_BOX, CONSUME_TYPE_FORGE_STONE, CONSUME_TYPE_FORGE_SOUL, CONSUME_TYPE_ADVANCE_MATERIAL,
           CONSUME_TYPE_AWAKEING_MATERIAL, CONSUME_TYPE_COMMON_SOUL, CONSUME_TYPE_COMMON_GOLDEXCHANGE)

/// Amounts by the names of the attributes' fields, in the order in which they were added.
using AttributeSums = tsl::ordered_map<std::string, int32_t>;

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
    int32_t consumeType = 0; // a ConsumeType
    std::string attrDesc;    // lines with ';' between them: "生命+120;暴击+2%"
    int32_t priority = 0;    // in the bag, smaller ones first
};
RECORD_FIELDS(BaseItemCfg, id, name, quality, stackNum, icon, atlas, description, sellPrice, cost, enchantExp,
              consumeType, attrDesc, priority)

struct ConsumeCfg : BaseItemCfg
{
    int32_t isUse = 0; // 1 when the bag can use it
    int32_t magicForgeExp = 0;
    int32_t value = 0;    // what one of them gives
    std::string itemspit; // where it comes from, for the tips of sources
    int32_t moneyType = 0;
    int32_t useLevel = 0;
};
RECORD_FIELDS_AND_BASE(ConsumeCfg, BaseItemCfg, isUse, magicForgeExp, value, itemspit, moneyType, useLevel)

struct HeroEquipCfg : BaseItemCfg
{
    int32_t equipType = 0;
    int32_t level = 0; // that its wearer must have
    int32_t enchantLimit = 0;
    int32_t life = 0;
    int32_t attack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t attackVampire = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0;
    int32_t energyReceive = 0;
    int32_t energyTrans = 0;
    int32_t attackSpeed = 0;
};
RECORD_FIELDS_AND_BASE(HeroEquipCfg, BaseItemCfg, equipType, level, enchantLimit, life, attack, physiqueDef, spiritDef,
                       attackVampire, critical, criticalHurt, toughness, lifeReceive, energyReceive, energyTrans,
                       attackSpeed)

struct PieceCfg : BaseItemCfg
{
    int32_t composeItemID = 0;
    int32_t composeNeedNum = 0;
    int32_t composeCostCoin = 0;
};
RECORD_FIELDS_AND_BASE(PieceCfg, BaseItemCfg, composeItemID, composeNeedNum, composeCostCoin)

struct GemCfg : BaseItemCfg
{
    int32_t life = 0;
    int32_t attack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t attackVampire = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0;
    int32_t energyReceive = 0;
    int32_t energyTrans = 0;
    int32_t attackSpeed = 0;
    int32_t gemType = 0;
    int32_t composeItemID = 0;
    int32_t composeNeedNum = 0;
    int32_t composeCost = 0;
    int32_t level = 0;
    int32_t gemLevel = 0;
    int32_t lifePercent = 0;
    int32_t attackPercent = 0;
    int32_t physicqueDefPercent = 0;
    int32_t spiritDefPercent = 0;
    int32_t attackVampirePercent = 0;
    int32_t criticalPercent = 0;
    int32_t criticalHurtPercent = 0;
    int32_t toughnessPercent = 0;
    int32_t lifeReceivePercent = 0;
    int32_t energyReceivePercent = 0;
    int32_t energyTransPercent = 0;
    int32_t attackSpeedPercent = 0;
    int32_t cutHurtPercent = 0;
    int32_t resistPercent = 0;
    int32_t addCurePercent = 0;
    int32_t cutCurePercent = 0;
};
RECORD_FIELDS_AND_BASE(GemCfg, BaseItemCfg, life, attack, physiqueDef, spiritDef, attackVampire, critical, criticalHurt,
                       toughness, lifeReceive, energyReceive, energyTrans, attackSpeed, gemType, composeItemID,
                       composeNeedNum, composeCost, level, gemLevel, lifePercent, attackPercent, physicqueDefPercent,
                       spiritDefPercent, attackVampirePercent, criticalPercent, criticalHurtPercent, toughnessPercent,
                       lifeReceivePercent, energyReceivePercent, energyTransPercent, attackSpeedPercent, cutHurtPercent,
                       resistPercent, addCurePercent, cutCurePercent)

struct SoulStoneCfg : BaseItemCfg
{
    int32_t composeTargetId = 0; // model id of their hero; below 1 the main role
    int32_t composeCount = 0;
    int32_t star = 0;
};
RECORD_FIELDS_AND_BASE(SoulStoneCfg, BaseItemCfg, composeTargetId, composeCount, star)

/// A magic weapon or a piece of one.
struct MagicCfg : BaseItemCfg
{
    int32_t property = 0;
    int32_t smeltperc = 0;
    std::string trainItemId;
    int32_t skillId = 0;
    std::string itemspit;
    int32_t energyReceive = 0;
    int32_t attackType = 0; // 0 physical, 1 spirit
    int32_t struckEnergy = 0;
    int32_t magicType = 0; // 1 a piece, 2 a whole weapon
    int32_t composeItemID = 0;
    int32_t composeNeedNum = 0;
    int32_t composeCostCoin = 0;
    std::string inlayLimit;
    std::string hideAttr;
    int32_t initialEnergy = 0;
    std::string skillId_passive;
    std::string Skill_UnLock;
    std::string upMagic;
    int32_t uplevel = 0; // the highest level that it can reach; below 1 the main role's own level
    std::string goods;
    std::string decomposeGoods;
    float coefficient = 0;
    std::string conversionGoods;
    int32_t upMagicCost = 0;
    int32_t upMagicMoneyType = 0;
    int32_t modleId = 0; // its model in the hand of whoever carries it
    float disappearTime = 0;
    std::string magicRelease;
    int32_t type = 0;
    std::string qualityName;
    int32_t firstAptitude = 0;
    std::string magicWordEffect;
    int32_t energyAfterRelease = 0;
};
RECORD_FIELDS_AND_BASE(MagicCfg, BaseItemCfg, property, smeltperc, trainItemId, skillId, itemspit, energyReceive,
                       attackType, struckEnergy, magicType, composeItemID, composeNeedNum, composeCostCoin, inlayLimit,
                       hideAttr, initialEnergy, skillId_passive, Skill_UnLock, upMagic, uplevel, goods, decomposeGoods,
                       coefficient, conversionGoods, upMagicCost, upMagicMoneyType, modleId, disappearTime,
                       magicRelease, type, qualityName, firstAptitude, magicWordEffect, energyAfterRelease)

/// Fashion that is worn for a term.
struct FashionSpecialItem : BaseItemCfg
{
    std::string femaleIcon; // for women, where it isn't the same
};
RECORD_FIELDS_AND_BASE(FashionSpecialItem, BaseItemCfg, femaleIcon)

/// A currency.
using SpecialItemCfg = BaseItemCfg;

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

struct MagicSmeltCfg
{
    int32_t quality = 0;
    int32_t num = 0;
    int32_t cost = 0;
};
RECORD_FIELDS(MagicSmeltCfg, quality, num, cost)

struct MagicPropertyCfg
{
    int32_t property = 0;
    std::string description;
    std::string propertyIcon;
    std::string name;
};
RECORD_FIELDS(MagicPropertyCfg, property, description, propertyIcon, name)

/// How an item is made of others.
struct ComposeCfg
{
    int32_t id = 0; // what is made
    int32_t cost = 0;
    int32_t composeType = 0; // 0 of pieces
    int32_t mate1Id = 0;     // 0 in places that are not needed
    int32_t mate1Count = 0;
    int32_t mate1Type = 0;
    int32_t mate2Id = 0;
    int32_t mate2Count = 0;
    int32_t mate2Type = 0;
    int32_t mate3Id = 0;
    int32_t mate3Count = 0;
    int32_t mate3Type = 0;
    int32_t mate4Id = 0;
    int32_t mate4Count = 0;
    int32_t mate4Type = 0;
    int32_t mate5Id = 0;
    int32_t mate5Count = 0;
    int32_t mate5Type = 0;
    int32_t composeLevel = 0;
};
RECORD_FIELDS(ComposeCfg, id, cost, composeType, mate1Id, mate1Count, mate1Type, mate2Id, mate2Count, mate2Type,
              mate3Id, mate3Count, mate3Type, mate4Id, mate4Count, mate4Type, mate5Id, mate5Count, mate5Type,
              composeLevel)

enum class ComposeMateType : int32_t
{
    Single,
    Multi,
};

/// A material of a recipe.
struct ComposeMate
{
    int32_t id = 0;
    int32_t count = 0;
    ComposeMateType type = ComposeMateType::Single;
};
