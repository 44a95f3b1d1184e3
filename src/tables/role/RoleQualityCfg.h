#pragma once

#include "tables/ICfgHelper.h"
#include "tables/items/ItemCfg.h"

#include <cstdint>
#include <string>
#include <vector>

/// A step of a role's quality: what he wears to reach the next one, and what the step itself adds to him.
struct RoleQualityCfg
{
    std::string id;      // "career_step"
    std::string nextId;  // empty for the last
    int32_t quality = 0; // number of its colour
    int32_t equip1 = 0;  // the items of the six places
    int32_t equip2 = 0;
    int32_t equip3 = 0;
    int32_t equip4 = 0;
    int32_t equip5 = 0;
    int32_t equip6 = 0;
    std::string qualityName; // "green+2": what follows the "+" stands after the role's name
    std::string careerName;
    std::string careerIcon;
    std::string qualityBg;
    std::string playerQualityBg;
    int32_t life = 0;
    int32_t energy = 0;
    int32_t attack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t attackVampire = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0;
    int32_t energyReceive = 0;
    int32_t struckEnergy = 0;
    int32_t attackEnergy = 0;
    int32_t energyTrans = 0;
    int32_t cutHurt = 0;
    int32_t cutCritHurt = 0;
    int32_t resist = 0;
    int32_t addCure = 0;
    int32_t cutCure = 0;
    int32_t lifeGrowUp = 0;
    int32_t attackGrowUp = 0;
    int32_t physicqueDefGrowUp = 0;
    int32_t spiritDefGrowUp = 0;
    int32_t enchantExp = 0;
    int32_t skillLevel = 0;
    int32_t attackType = 0;
    int32_t dodge = 0;
    int32_t hit = 0;
    int32_t energyPerSecond = 0;
    float hardStraight = 0;
    float reactionTime = 0;
    float attackDistance = 0;
    float attackSpeed = 0;
    float moveSpeed = 0;
    float attackHurt = 0;
    float viewRange = 0;
    float volumeRadius = 0;
    std::string attrData;
    std::string precentAttrData;
    std::string attrDesc;
};
RECORD_FIELDS(RoleQualityCfg, id, nextId, quality, equip1, equip2, equip3, equip4, equip5, equip6, qualityName,
              careerName, careerIcon, qualityBg, playerQualityBg, life, energy, attack, physiqueDef, spiritDef,
              attackVampire, critical, criticalHurt, toughness, lifeReceive, energyReceive, struckEnergy, attackEnergy,
              energyTrans, cutHurt, cutCritHurt, resist, addCure, cutCure, lifeGrowUp, attackGrowUp, physicqueDefGrowUp,
              spiritDefGrowUp, enchantExp, skillLevel, attackType, dodge, hit, energyPerSecond, hardStraight,
              reactionTime, attackDistance, attackSpeed, moveSpeed, attackHurt, viewRange, volumeRadius, attrData,
              precentAttrData, attrDesc)

class RoleQualityCfgHelper : public ICfgHelper<RoleQualityCfgHelper, RoleQualityCfg>
{
public:
    void ReLoad() override;

    /// The number of a quality id's colour; 0 for an unknown id.
    static int32_t ColourOf(const std::string& qualityId);
    /// The six items in the order of their places; empty for an unknown id.
    std::vector<int32_t> GetEquipList(const std::string& qualityId) const;
    /// None at the ends.
    Pointer getBeforeConfig(const std::string& qualityId) const;
    Pointer getNextConfig(const std::string& qualityId) const;
    /// All numeric columns above 0, also those that are no attributes.
    AttributeSums GetQualityAttr(const std::string& qualityId) const;
    /// The same and what the six items add: all that a role gains by the step.
    AttributeSums GetEquipAndQualityAttr(const std::string& qualityId) const;
};
