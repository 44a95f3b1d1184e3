#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

// The small tables about heroes.

/// A camp of heroes, with what it adds to a lineup that belongs to it.
struct HeroCampCfg
{
    std::string skillBuffId;
    int32_t camp = 0; // an eHeroCamp
    std::string campName;
    std::string introduce;
    float life = 0;
    float energy = 0;
    float attack = 0;
    float physiqueDef = 0;
    float spiritDef = 0;
    float attackVampire = 0;
    float critical = 0;
    float criticalHurt = 0;
    float toughness = 0;
    float lifeReceive = 0;
    float energyReceive = 0;
    float energyTrans = 0;
    int32_t attackEnergy = 0;
    int32_t struckEnergy = 0;
    double attackDistance = 0;
    float attackSpeed = 0;
    float moveSpeed = 0;
    float lifeGrowUp = 0;
    float attackGrowUp = 0;
    float physicqueDefGrowUp = 0;
    float spiritDefGrowUp = 0;
    int32_t cutHurt = 0;
    int32_t cutCritHurt = 0;
    float attackHurt = 0;
    int32_t resist = 0;
};
RECORD_FIELDS(HeroCampCfg, skillBuffId, camp, campName, introduce, life, energy, attack, physiqueDef, spiritDef,
              attackVampire, critical, criticalHurt, toughness, lifeReceive, energyReceive, energyTrans, attackEnergy,
              struckEnergy, attackDistance, attackSpeed, moveSpeed, lifeGrowUp, attackGrowUp, physicqueDefGrowUp,
              spiritDefGrowUp, cutHurt, cutCritHurt, attackHurt, resist)

class HeroCampCfgHelper : public ICfgHelper<HeroCampCfgHelper, HeroCampCfg>
{
public:
    void ReLoad() override;
    /// None, with a line in the log, for a camp that the table lacks.
    Pointer GetHeroCampCfg(const std::string& camp) const;
};

struct HeroGroupCfg
{
    int32_t group = 0;
    int32_t groupSkill = 0;
};
RECORD_FIELDS(HeroGroupCfg, group, groupSkill)

class HeroGroupCfgHelper : public ICfgHelper<HeroGroupCfgHelper, HeroGroupCfg>
{
public:
    void ReLoad() override;
    Pointer GetHeroGroupCfg(const std::string& group) const { return GetCfg(group); }
};

/// The pictures of a hero's grade, by the number in the role table.
struct HeroRatingCfg
{
    int32_t iconId = 0;
    std::string dirPath; // goes before both
    std::string bigIcon;
    std::string icon;
};
RECORD_FIELDS(HeroRatingCfg, iconId, dirPath, bigIcon, icon)

class HeroRatingCfgHelper : public ICfgHelper<HeroRatingCfgHelper, HeroRatingCfg>
{
public:
    void ReLoad() override;
};

/// Attributes that levels of the campaign give to their monsters.
struct AttributeCfg
{
    std::string id;
    int32_t type = 0;
    std::string range;
    int64_t curLife = 0;
    int32_t curEnergy = 0;
    int64_t life = 0;
    int32_t energy = 0;
    int32_t attack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    float attackSpeed = 0;
    float moveSpeed = 0;
    int32_t energyPerSecond = 0;
    int32_t lifePercent = 0;
    int32_t energyPercent = 0;
    int32_t attackPercent = 0;
    int32_t physiqueDefPercent = 0;
    int32_t spiritDefPercent = 0;
    int32_t attackSpeedPercent = 0;
    int32_t moveSpeedPercent = 0;
};
RECORD_FIELDS(AttributeCfg, id, type, range, curLife, curEnergy, life, energy, attack, physiqueDef, spiritDef,
              attackSpeed, moveSpeed, energyPerSecond, lifePercent, energyPercent, attackPercent, physiqueDefPercent,
              spiritDefPercent, attackSpeedPercent, moveSpeedPercent)

class AttributeCfgHelper : public ICfgHelper<AttributeCfgHelper, AttributeCfg>
{
public:
    void ReLoad() override;
    Pointer GetAttributeCfg(const std::string& id) const { return GetCfg(id); }
};

/// A hero whom the loading screen shows.
struct LoadingHeroCfg
{
    std::string key;
    std::string heroId;
    std::string texture;
    std::string name;
    std::string gainWay;
    int32_t weight = 0; // his chance, against all others
};
RECORD_FIELDS(LoadingHeroCfg, key, heroId, texture, name, gainWay, weight)

class LoadingHeroCfgHelper : public ICfgHelper<LoadingHeroCfgHelper, LoadingHeroCfg>
{
public:
    void ReLoad() override;
    int32_t GetWeightSum() const;
    /// By a number from 1 to the sum; none above it.
    Pointer RandomHero(int32_t drawn) const;
};
