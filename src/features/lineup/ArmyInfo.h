#pragma once

#include "playerdata/HeroRecords.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// One side of a battle, as the server and the modes describe it. The fields are called as the members of its JSON.

struct ArmyVector3
{
    float x = 0;
    float y = 0;
    float z = 0;
};
RECORD_FIELDS(ArmyVector3, x, y, z)

/// One fighter of a side.
struct ArmyHero
{
    std::shared_ptr<RoleBaseInfo> roleBaseInfo; // of a monster its id is the key of the monster table
    std::shared_ptr<AttrData> attrData;
    std::shared_ptr<CurAttrData> curAttrData; // none for a fresh fighter
    std::vector<std::shared_ptr<SkillItem>> skillList;
    bool isPlayer = false; // the main role
    int32_t fighting = 0;
    int32_t position = 0; // in the lineup: 0 for the main role, 1 to 4 for his heroes
    std::shared_ptr<ArmyVector3> positionOffset;

    /// Away from that position; of a monster its place on the enemies' grid.
    ArmyVector3 PositionOffset() const { return positionOffset ? *positionOffset : ArmyVector3(); }
};
RECORD_FIELDS(ArmyHero, roleBaseInfo, attrData, curAttrData, skillList, isPlayer, fighting, position, positionOffset)

/// A side's magic weapon.
struct ArmyMagic
{
    ArmyMagic() = default;
    ArmyMagic(int32_t modelId, int32_t level) : modelId(modelId), level(level) {}

    std::string id;
    int32_t modelId = 0; // its key in the item tables
    int32_t level = 0;
    float magicPer = -1; // how full its gauge is at the start; below 0 the tables decide
};
RECORD_FIELDS(ArmyMagic, id, modelId, level, magicPer)

/// What the main role wears.
struct ArmyFashion
{
    int32_t career = 0; // an eCareerType
    int32_t gender = 0; // an eSex
    int32_t suitId = 0;
    int32_t wingId = 0;
    int32_t petId = 0;
};
RECORD_FIELDS(ArmyFashion, career, gender, suitId, wingId, petId)

struct ArmyInfo
{
    std::vector<std::shared_ptr<ArmyHero>> heroList; // without the main role, in the order of the lineup
    std::shared_ptr<ArmyHero> player;                // the main role, or none
    std::shared_ptr<ArmyMagic> armyMagic;
    std::shared_ptr<ArmyFashion> armyFashion;
    std::string playerName;
    std::string playerHeadImage;
    std::string guildName;
    std::string vCode; // digest of all this, see DataEncoder

    /// None when the text holds no JSON object. A digest that doesn't fit is only logged.
    static std::shared_ptr<ArmyInfo> fromJson(std::string_view json);
    bool Verify() const;
    void addHero(std::shared_ptr<ArmyHero> hero) { heroList.push_back(std::move(hero)); }
};
RECORD_FIELDS(ArmyInfo, heroList, player, armyMagic, armyFashion, playerName, playerHeadImage, guildName, vCode)

/// A fighter in lists and team panels.
struct ArmyHeroSimple
{
    std::string id;
    int32_t modeId = 0;
    int32_t level = 0;
    int32_t starLevel = 0;
    std::string qualityId;
    std::shared_ptr<CurAttrData> curAttrData;
    int32_t fighting = 0;

    std::string TemplateId() const { return std::to_string(modeId) + "_" + std::to_string(starLevel); }
};
RECORD_FIELDS(ArmyHeroSimple, id, modeId, level, starLevel, qualityId, curAttrData, fighting)

/// A side in lists and team panels.
struct ArmyInfoSimple
{
    std::vector<std::shared_ptr<ArmyHeroSimple>> heroList;
    std::shared_ptr<ArmyHeroSimple> player;
    std::shared_ptr<ArmyMagic> armyMagic;
    std::string playerName;
    std::string playerHeadImage;
    std::string groupName; // of the guild
    int32_t teamFighting = 0;
    std::string serverName;

    static std::shared_ptr<ArmyInfoSimple> fromJson(std::string_view json);
    void addHero(std::shared_ptr<ArmyHeroSimple> hero) { heroList.push_back(std::move(hero)); }
};
RECORD_FIELDS(ArmyInfoSimple, heroList, player, armyMagic, playerName, playerHeadImage, groupName, teamFighting,
              serverName)

struct SimpleArmyInfo
{
    std::vector<std::string> heroIds;
    int32_t modelId = 0;
    int32_t level = 0;
};
