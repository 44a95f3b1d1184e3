#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// The kinds of levels. Each has a battle mode, rules and a way to settle of its own.
struct CopyType
{
    static constexpr int32_t COPY_TYPE_NORMAL = 0;
    static constexpr int32_t COPY_TYPE_ELITE = 1;
    static constexpr int32_t COPY_TYPE_TRIAL = 2;
    static constexpr int32_t COPY_TYPE_FORTUNE = 3;
    static constexpr int32_t COPY_TYPE_CELESTIAL = 4;
    static constexpr int32_t COPY_TYPE_TOWER = 5;
    static constexpr int32_t COPY_TYPE_WARFARE = 6;
    static constexpr int32_t COPY_TYPE_BATTLETOWER = 7;
    static constexpr int32_t COPY_TEAM_BATTLE = 8;
    static constexpr int32_t COPY_TYPE_WORLDBOSS = 9;
    static constexpr int32_t COPY_TYPE_STORY = 11;
    static constexpr int32_t COPY_TYPE_ARENA = 21;
    static constexpr int32_t COPY_TYPE_PEAK_ARENA = 22;
    static constexpr int32_t COPY_TYPE_GLORY_WAR = 23;
    static constexpr int32_t COPY_TYPE_SECRET = 24;
    static constexpr int32_t COPY_TYPE_BattleTower_Boss = 25;
    static constexpr int32_t COPY_TYPE_GROUP_SECRET = 26;
    static constexpr int32_t COPY_TYPE_GFIGHT = 27;
    static constexpr int32_t COPY_TYPE_GROUP_BOSS = 28;
    static constexpr int32_t COPY_RANDOM_BOSS = 29;
    static constexpr int32_t COPY_TYPE_GROUP_COMPETITION = 30;
    static constexpr int32_t COPY_TYPE_MAGIC_PREVIEW = 31;
    static constexpr int32_t COPY_TYPE_COMMON_PVE = 100;
    static constexpr int32_t COPY_TYPE_COMMON_PVP = 101;
    static constexpr int32_t COPY_TYPE_COMMON_MUTIL_PVP = 102;
};

/// What is special about a level of the campaign; ordinary ones have 0.
struct CopySubType
{
    static constexpr int32_t ONCE = 1;       // can't be fought again, nor swept
    static constexpr int32_t BOSS_SMALL = 2; // the stars of both boss levels count for the chapter
    static constexpr int32_t BOSS_BIG = 3;
};

/// A level, of the campaign or of any other mode.
struct CopyCfg
{
    int32_t mapID = 0;           // its chapter; 0 outside the campaign
    int32_t previousLevelID = 0; // must be won before it opens
    int32_t relevantID = 0;      // of an elite level the normal one that must be won before
    int32_t levelID = 0;         // 110203: the third of chapter 2
    std::string battleSceneID;   // the scene that it is fought in
    std::string name;
    int32_t posX = 0; // on the chapter's map
    int32_t posY = 0;
    std::string storyLevel; // "1,0,0,2": the kind of plot at each point of the battle
    int32_t levelType = 0;  // a CopyType
    int32_t subtype = 0;    // a CopySubType
    std::string eliteLevelIcon;
    std::string intro;
    std::string items;
    int32_t coin = 0; // what a win gives
    int32_t playerExp = 0;
    int32_t heroExp = 0;
    int32_t succSubPower = 0; // what a battle costs
    int32_t failSubPower = 0;
    std::string extraRewards; // items that a sweep adds, and how many of each
    std::string extraRewardsNum;
    int32_t resetNum = 0; // battles until the next reset; no limit at 0 or below
    int32_t hidePauseButton = 0;
    int32_t forceAutoFight = 0;
    int32_t canSpeedAdd = 0;
    int32_t cameraMoveType = 0;
    int32_t battleType = 0; // a BattleSceneType, unless the server gives one
    int64_t recommendedPower = 0;
    int64_t minPower = 0;
    int64_t maxPower = 0;
    int32_t monsterInfo = 0; // a level whose enemies stand here until the first win; 0 for its own
    std::string rewardInfo;  // gift of its chest on the map; empty for none
    int32_t boxX = 0;
    int32_t boxY = 0;
    std::string modelPrefabPath; // what stands on the chest
    float modelPlayPeriod = 0;
    std::string tipsBubble;
    std::string tipsUnlock;
    std::string tipsName;
};
RECORD_FIELDS(CopyCfg, mapID, previousLevelID, relevantID, levelID, battleSceneID, name, posX, posY, storyLevel,
              levelType, subtype, eliteLevelIcon, intro, items, coin, playerExp, heroExp, succSubPower, failSubPower,
              extraRewards, extraRewardsNum, resetNum, hidePauseButton, forceAutoFight, canSpeedAdd, cameraMoveType,
              battleType, recommendedPower, minPower, maxPower, monsterInfo, rewardInfo, boxX, boxY, modelPrefabPath,
              modelPlayPeriod, tipsBubble, tipsUnlock, tipsName)
