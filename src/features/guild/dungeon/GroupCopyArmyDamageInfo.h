#pragma once

#include "lineup/ArmyInfo.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// One of a lineup that fought in the dungeon.
struct TeamHero
{
    std::string templateId; // his form in the hero table
    int32_t modeId = 0;
    int32_t level = 0;
    int32_t starLevel = 0;
    std::string qualityId;
    int64_t exp = 0;
};
RECORD_FIELDS(TeamHero, templateId, modeId, level, starLevel, qualityId, exp)

struct GroupCopyTeamInfo
{
    std::vector<TeamHero> heroList; // without the main role
    std::shared_ptr<TeamHero> player;
    std::shared_ptr<ArmyMagic> armyMagic;
    std::string playerName;
    std::string playerHeadImage;
    std::string playerHeadFrame;
    std::string guildName;
};
RECORD_FIELDS(GroupCopyTeamInfo, heroList, player, armyMagic, playerName, playerHeadImage, playerHeadFrame, guildName)

/// What a player did to the bosses of a level in one fight.
struct GroupCopyArmyDamageInfo
{
    std::string playerID;
    GroupCopyTeamInfo army;
    int64_t time = 0; // milliseconds since 1970
    int64_t damage = 0;
};
RECORD_FIELDS(GroupCopyArmyDamageInfo, playerID, army, time, damage)
