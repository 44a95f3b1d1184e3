#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_pve
{

/// The buttons of the screens from which battle modes are entered, by level type.
struct copyEntry : GeneratedTable<copyEntry>
{
    static constexpr TableInfo Info{.path = "Assets/Config/pve/copyEntry.csv", .capacity = 13, .remarks = "remarks"};
    int32_t copyType = 0; // up to 10 against monsters, above 20 against players
    int32_t sortNum = 0;  // place on the screen
    std::string name;
    std::string titleIcon;
    std::string icon; // under Assets/Textures/PVE/
    std::string intro;
    std::string des;
    int32_t cdSeconds = 0;
    std::string consume;
};
RECORD_FIELDS(copyEntry, copyType, sortNum, name, titleIcon, icon, intro, des, cdSeconds, consume)

/// A trial, fought at several difficulties.
struct copyInfo : GeneratedTable<copyInfo>
{
    static constexpr TableInfo Info{.path = "Assets/Config/pve/copyInfo.csv", .capacity = 10, .remarks = "remarks"};
    int32_t id = 0;
    int32_t type = 0; // level type
    std::string name;
    std::string titleIcon;
    std::string nameIcon;
    std::string degreeID; // "1,2,3": keys of copyLevel, the easiest first
    int32_t count = 0;
    int32_t openLv = 0;
    int32_t bg = 0;      // number of the background picture
    int32_t cost = 0;    // of a reset
    int32_t sweepLv = 0; // player level from which it can be swept
    std::string time;    // "135": open on Monday, Wednesday and Friday
    std::string prizeDes;
    std::string timeDes;
    std::string DropItem; // "801001,804001"
};
RECORD_FIELDS(copyInfo, id, type, name, titleIcon, nameIcon, degreeID, count, openLv, bg, cost, sweepLv, time, prizeDes,
              timeDes, DropItem)

/// A difficulty of a trial and the level that is fought there.
struct copyLevel : GeneratedTable<copyLevel>
{
    static constexpr TableInfo Info{.path = "Assets/Config/pve/copyLevel.csv", .capacity = 24, .remarks = "remarks"};
    std::string degreeID; // the key again
    std::string levelID;
    std::string intro;
    std::string recommend;
    int32_t openLv = 0; // player level that it needs
    std::string degreeIcon;
    std::string bossIcon;
    std::string recHeroId;  // "201001_1,204001_1"
    std::string firstPrize; // "801001~5,2~50"
    std::string killPrize;
};
RECORD_FIELDS(copyLevel, degreeID, levelID, intro, recommend, openLv, degreeIcon, bossIcon, recHeroId, firstPrize,
              killPrize)

} // namespace CONFIG_pve
