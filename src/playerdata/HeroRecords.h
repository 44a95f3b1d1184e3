#pragma once

#include "util/GameTypes.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// What the server tells of each role, be it a hero or the main role. The fields are called as in its records.

/// Who a role is and how far he has come.
struct RoleBaseInfo
{
    std::string id;
    eCareerType careerType = eCareerType::None;
    int32_t modeId = 0; // names the hero whatever his stars
    int32_t level = 0;
    int32_t starLevel = 0;
    std::string qualityId;
    int64_t exp = 0;

    /// The key of his row in the role table.
    std::string TemplateId() const { return std::to_string(modeId) + "_" + std::to_string(starLevel); }
};
RECORD_FIELDS(RoleBaseInfo, id, careerType, modeId, level, starLevel, qualityId, exp)

/// A sheet of attributes.
struct AttrData
{
    int64_t life = 0;
    int32_t energy = 0;
    int32_t physiqueAttack = 0;
    int32_t spiritAttack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t exemptPhysiqueDef = 0;
    int32_t exemptSpiritDef = 0;
    int32_t attackVampire = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0;
    int32_t dodge = 0;
    int32_t hit = 0;
    int32_t energyReceive = 0;
    int32_t struckEnergy = 0;
    int32_t attackEnergy = 0;
    int32_t energyTrans = 0;
    int32_t cutHurt = 0;
    int32_t cutCritHurt = 0;
    int32_t resist = 0;
    int32_t addCure = 0;
    int32_t cutCure = 0;
    int32_t treatStrengthen = 0;
    int32_t lifeGrowUp = 0;
    int32_t pAttackGrowUp = 0;
    int32_t sAttackGrowUp = 0;
    int32_t physicqueDefGrowUp = 0;
    int32_t spiritDefGrowUp = 0;
    int32_t energyPerSecond = 0;
    float attackSpeed = 0;
    float attackHurt = 0;
    int32_t initEnergy = 0;
    int32_t energyAfterRelease = 0;

    /// A role has one of the two kinds of attack.
    int32_t Attack() const { return physiqueAttack > 0 ? physiqueAttack : spiritAttack; }
    int32_t AttackGrowUp() const { return pAttackGrowUp > 0 ? pAttackGrowUp : sAttackGrowUp; }
};
RECORD_FIELDS(AttrData, life, energy, physiqueAttack, spiritAttack, physiqueDef, spiritDef, exemptPhysiqueDef,
              exemptSpiritDef, attackVampire, critical, criticalHurt, toughness, lifeReceive, dodge, hit, energyReceive,
              struckEnergy, attackEnergy, energyTrans, cutHurt, cutCritHurt, resist, addCure, cutCure, treatStrengthen,
              lifeGrowUp, pAttackGrowUp, sAttackGrowUp, physicqueDefGrowUp, spiritDefGrowUp, energyPerSecond,
              attackSpeed, attackHurt, initEnergy, energyAfterRelease)

/// How strong a role is.
struct RoleAttrData
{
    std::string heroId;
    AttrData roleBaseTotalData; // without the additions of equipment and the like
    AttrData totalData;
    int32_t fighting = 0;
    std::string log; // where the attributes come from
};
RECORD_FIELDS(RoleAttrData, heroId, roleBaseTotalData, totalData, fighting, log)

/// What a role brings from one fight of a mode into the next.
struct CurAttrData
{
    std::string id; // the role's
    int64_t curLife = 0;
    int32_t curEnergy = 0;
    int64_t maxLife = 0;
    int32_t maxEnergy = 0;
};
RECORD_FIELDS(CurAttrData, id, curLife, curEnergy, maxLife, maxEnergy)

struct SkillItem
{
    std::string id;
    std::string ownerId;
    std::string skillId; // each level of a skill is a row of the skill table
    int32_t level = 0;   // 0 while it is locked
    int32_t order = 0;   // its place among the role's skills
    float skillRate = 0;
    int32_t extraDamage = 0;
    int32_t skillDamage = 0;
    std::vector<std::string> skillListeners;
};
RECORD_FIELDS(SkillItem, id, ownerId, skillId, level, order, skillRate, extraDamage, skillDamage, skillListeners)

/// A role of another player, as texts about that player carry him.
struct HeroSimple
{
    AttrData attrData;
    std::vector<std::shared_ptr<SkillItem>> skillList;
    RoleBaseInfo roleBaseInfo;
    bool isPlayer = false; // the main role
    int32_t fighting = 0;
};
RECORD_FIELDS(HeroSimple, attrData, skillList, roleBaseInfo, isPlayer, fighting)

struct EquipItem;
struct InlayItem;

/// All that the client holds of one role.
struct HeroItem
{
    std::shared_ptr<RoleBaseInfo> roleBaseInfo;
    std::shared_ptr<RoleAttrData> roleAttrData;
    std::vector<std::shared_ptr<SkillItem>> skillList;
    std::vector<std::shared_ptr<EquipItem>> equipList;
    std::vector<std::shared_ptr<InlayItem>> inlayList;
};
