#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CONFIG_battle
{

/// A round of a level: up to six monsters and their places on the grid.
struct Battle
{
    std::string Id; // "110101_2": the level whose monsters these are, and the round
    std::string CopyId;
    int32_t Index = 0; // the rounds go by this number
    int32_t time = 0;  // seconds for a round; that of the first one counts
    std::string Enemy_1;
    int32_t Enemy_1_x = 0;
    int32_t Enemy_1_z = 0;
    std::string Enemy_2;
    int32_t Enemy_2_x = 0;
    int32_t Enemy_2_z = 0;
    std::string Enemy_3;
    int32_t Enemy_3_x = 0;
    int32_t Enemy_3_z = 0;
    std::string Enemy_4;
    int32_t Enemy_4_x = 0;
    int32_t Enemy_4_z = 0;
    std::string Enemy_5;
    int32_t Enemy_5_x = 0;
    int32_t Enemy_5_z = 0;
    std::string Enemy_6;
    int32_t Enemy_6_x = 0;
    int32_t Enemy_6_z = 0;

    /// A column's value by its name in any letter case; false, and an empty value, when there is none of that type.
    template <class T>
    bool GetByFieldName(std::string_view name, T& value) const;
};
RECORD_FIELDS(Battle, Id, CopyId, Index, time, Enemy_1, Enemy_1_x, Enemy_1_z, Enemy_2, Enemy_2_x, Enemy_2_z, Enemy_3,
              Enemy_3_x, Enemy_3_z, Enemy_4, Enemy_4_x, Enemy_4_z, Enemy_5, Enemy_5_x, Enemy_5_z, Enemy_6, Enemy_6_x,
              Enemy_6_z)

template <class T>
bool Battle::GetByFieldName(std::string_view name, T& value) const
{
    const RecordField* field = RecordTypeOf<Battle>().FindAnyCase(name);
    const T* found = field ? field->As<T>(this) : nullptr;
    value = found ? *found : T();
    return found != nullptr;
}

/// A monster. The fields that are called like attributes fill its FightForce.
struct Monster
{
    std::string Id; // "3010011"; the plain monster of a model is "m_301001"
    std::string name;
    int32_t type = 0;        // 0 a monster, 1 a small boss, 2 the boss
    int32_t mirrorModel = 0; // 1: its model looks the other way
    float volumeRadius = 0;
    std::string description;
    int32_t modeId = 0;
    int32_t Enter = 0; // skill effects of its entrance and its death; 0 for none
    int32_t Die = 0;
    std::string Normal; // skills
    std::string Skill01;
    std::string Skill02;
    std::string Skill03;
    std::string Skill04;
    std::string Skill05;
    std::string Chartlet;
    std::string headID;
    float scale = 0; // 0 counts as 1
    int32_t level = 0;
    int32_t attackType = 0; // an EAttackType
    float viewRange = 0;
    float moveSpeed = 0;
    int32_t AttackRange = 0; // in steps of the grid
    float reactionTime = 0;
    float doHurt = 0;
    float hardStraight = 0;
    int64_t life = 0;
    int32_t Attack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t exemptPhysiqueDef = 0;
    int32_t exemptSpiritDef = 0;
    int32_t HpCount = 0;   // bars of life that the boss shows
    int32_t AIGroupId = 0; // rows of monsterAI
    int32_t energy = 0;
    int32_t energyReceive = 0;
    int32_t energyPerSecond = 0;
    int32_t energyTrans = 0;
    std::string energyTransFactor;
    int32_t attackEnergy = 0;
    int32_t beatenEnergy = 0;
    int32_t struckEnergy = 0;
    std::string drop;
    std::string qualityId;
    int32_t starLevel = 0;
    std::string imageName; // its head
    float proportion = 0;  // of the first monster: the share of the level's drops that go by weight
    int32_t weight = 0;
    int32_t copyId = 0;
    std::string realdevelop;
    std::string shaderAttri; // "255|0|0|2": its rim, red, green, blue and width
    int32_t attackVampire = 0;
    int32_t critical = 0;
    int32_t criticalHurt = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0;
    int32_t hit = 0;
    int32_t dodge = 0;
    int32_t cutHurt = 0;
    int32_t cutCritHurt = 0;
    int32_t resist = 0;
    int32_t addCure = 0;
    int32_t cutCure = 0;
    int32_t lifeGrowUp = 0;
    int32_t physicqueDefGrowUp = 0;
    int32_t spiritDefGrowUp = 0;
    int32_t attackSpeed = 0;
    int32_t attackHurt = 0;
    int32_t treatStrengthen = 0;
    int32_t initEnergy = 0;
    int32_t energyAfterRelease = 0;
};
RECORD_FIELDS(Monster, Id, name, type, mirrorModel, volumeRadius, description, modeId, Enter, Die, Normal, Skill01,
              Skill02, Skill03, Skill04, Skill05, Chartlet, headID, scale, level, attackType, viewRange, moveSpeed,
              AttackRange, reactionTime, doHurt, hardStraight, life, Attack, physiqueDef, spiritDef, exemptPhysiqueDef,
              exemptSpiritDef, HpCount, AIGroupId, energy, energyReceive, energyPerSecond, energyTrans,
              energyTransFactor, attackEnergy, beatenEnergy, struckEnergy, drop, qualityId, starLevel, imageName,
              proportion, weight, copyId, realdevelop, shaderAttri, attackVampire, critical, criticalHurt, toughness,
              lifeReceive, hit, dodge, cutHurt, cutCritHurt, resist, addCure, cutCure, lifeGrowUp, physicqueDefGrowUp,
              spiritDefGrowUp, attackSpeed, attackHurt, treatStrengthen, initEnergy, energyAfterRelease)

/// What magic weapons and passive skills summon. It takes a share of its summoner's attributes.
struct Summon
{
    std::string Id;   // "501001_3": model and level
    int32_t Type = 0; // 0 fights, 1 runs
    int32_t modeId = 0;
    int32_t level = 0;
    float HeroAttackRate = 0; // shares of the summoner's
    float HeroPhysicalDefenseRate = 0;
    float HeroMagicDefenseRate = 0;
    float HeroLifeRate = 0;
    float MonsterAttack = 0; // and what it has of its own
    float MonsterPhysicalDefense = 0;
    float MonsterMagicDefense = 0;
    float MonsterLife = 0;
    int32_t Hide = 0; // not 0: unseen until its entrance
    int32_t Enter = 0;
    int32_t Die = 0;
    std::string Normal;
    std::string Skill01;
    std::string Skill02;
    std::string Skill03;
    std::string Skill04;
    std::string Skill05;
    std::string skillOpenCondition; // "50100101|60200101": its skill, and the summoner's that must be learnt
    float Scale = 0;
    int32_t attackType = 0;
    float viewRange = 0;
    float moveSpeed = 0;
    int32_t AttackRange = 0;
    float reactionTime = 0;
    float doHurt = 0;
    float hardStraight = 0;
    int32_t exemptPhysiqueDef = 0;
    int32_t exemptSpiritDef = 0;
    int32_t AIGroupId = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t attackVampire = 0;
    int32_t criticalHurt = 0;
    int32_t critical = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0;
    int32_t energyReceive = 0;
    int32_t dodge = 0;
    int32_t hit = 0;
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
    int32_t attackGrowUp = 0;
    int32_t physicqueDefGrowUp = 0;
    int32_t spiritDefGrowUp = 0;
    int32_t pAttackGrowUp = 0;
    int32_t sAttackGrowUp = 0;
    int32_t energyPerSecond = 0;
    int32_t attackSpeed = 0;
    int32_t attackHurt = 0;
    int32_t initEnergy = 0;
    int32_t energyAfterRelease = 0;
};
RECORD_FIELDS(Summon, Id, Type, modeId, level, HeroAttackRate, HeroPhysicalDefenseRate, HeroMagicDefenseRate,
              HeroLifeRate, MonsterAttack, MonsterPhysicalDefense, MonsterMagicDefense, MonsterLife, Hide, Enter, Die,
              Normal, Skill01, Skill02, Skill03, Skill04, Skill05, skillOpenCondition, Scale, attackType, viewRange,
              moveSpeed, AttackRange, reactionTime, doHurt, hardStraight, exemptPhysiqueDef, exemptSpiritDef, AIGroupId,
              physiqueDef, spiritDef, attackVampire, criticalHurt, critical, toughness, lifeReceive, energyReceive,
              dodge, hit, struckEnergy, attackEnergy, energyTrans, cutHurt, cutCritHurt, resist, addCure, cutCure,
              treatStrengthen, lifeGrowUp, attackGrowUp, physicqueDefGrowUp, spiritDefGrowUp, pAttackGrowUp,
              sAttackGrowUp, energyPerSecond, attackSpeed, attackHurt, initEnergy, energyAfterRelease)

} // namespace CONFIG_battle

class BattleHelper : public ICfgHelper<BattleHelper, CONFIG_battle::Battle>
{
public:
    void ReLoad() override { LoadIndexed("Assets/Config/battle/battle.csv"); }
};

class MonsterHelper : public ICfgHelper<MonsterHelper, CONFIG_battle::Monster>
{
public:
    void ReLoad() override { LoadIndexed("Assets/Config/battle/monster.csv"); }
};

class SummonHelper : public ICfgHelper<SummonHelper, CONFIG_battle::Summon>
{
public:
    void ReLoad() override { LoadIndexed("Assets/Config/battle/summon.csv"); }
};

/// Monsters as the battle asks for them. None, and a box that says so, for one that the table lacks.
namespace MonsterCfgMgr
{
std::shared_ptr<const CONFIG_battle::Monster> GetById(const std::string& id);
/// The plain monster of a model.
std::shared_ptr<const CONFIG_battle::Monster> GetByModelId(const std::string& modelId);
} // namespace MonsterCfgMgr
