#pragma once

#include "tables/GeneratedTable.h"

namespace BattleTowerServer
{
enum EKeyType : int;
const EnumNames& NamesOfEnum(EKeyType);
} // namespace BattleTowerServer

// The battle tower is climbed in groups of three floors, numbered from 1. Its server knows progress and rewards.

namespace CONFIG_battleTower
{

/// A floor and who stands on it.
struct BattleTowerFloorCfg : GeneratedTable<BattleTowerFloorCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battleTower/BattleTowerFloorCfg.csv",
                                    .capacity = 25,
                                    .unread = "4 bossPro, 5 markId, 6 bossBreakEvenNum"};
    int32_t floor = 0;
    std::string groupId;
    std::string enemyies; // "3010013;3020013": up to four monsters
};
RECORD_FIELDS(BattleTowerFloorCfg, floor, groupId, enemyies)

struct BattleTowerGroupCfg : GeneratedTable<BattleTowerGroupCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battleTower/BattleTowerGroupCfg.csv",
                                    .capacity = 25,
                                    .key = "groupId",
                                    .unread = "2 copyId"};
};
RECORD_FIELDS(BattleTowerGroupCfg)

/// A boss that may appear after a fight.
struct BattleTowerBossCfg : GeneratedTable<BattleTowerBossCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battleTower/BattleTowerBossCfg.csv",
                                    .capacity = 12,
                                    .unread = "3 pro, 4 levelLimit, 6 dropIds"};
    int32_t bossId = 0; // also the level in which he is fought
    std::string rewardInfo;
    std::string bossName;
    std::string bossIcon;
    std::string bossDesc;
};
RECORD_FIELDS(BattleTowerBossCfg, bossId, rewardInfo, bossName, bossIcon, bossDesc)

/// A chest that lucky keys open, in the order of the chest screen.
struct BattleTowerChestCfg : GeneratedTable<BattleTowerChestCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battleTower/BattleTowerChestCfg.csv", .capacity = 7};
    int32_t Id = 0;
    std::string Icon;
    std::string NameIcon; // picture of the name
    std::string Quality;  // picture of the key
    std::string Name;
    std::string Desc;
    BattleTowerServer::EKeyType chestType{}; // the key that fits
};
RECORD_FIELDS(BattleTowerChestCfg, Id, Icon, NameIcon, Quality, Name, Desc, chestType)

struct BattleTowerRewardCfg : GeneratedTable<BattleTowerRewardCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battleTower/BattleTowerRewardCfg.csv", .capacity = 8, .unread = "4 dropIds, 6 copyId"};
    int32_t groupId = 0;
    std::string firstReward;
    std::string unfirstReward;
};
RECORD_FIELDS(BattleTowerRewardCfg, groupId, firstReward, unfirstReward)

struct BattleTowerConfigCfg : GeneratedTable<BattleTowerConfigCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battleTower/BattleTowerConfigCfg.csv",
        .capacity = 5,
        .unread = "2 strategyCacheRecordSize, 4 perPageFriendSize, 5 perDayBossSize, 7 bossNumInTheSameTime, "
                  "8 copperKeyDropIds, 9 silverKeyDropIds, 10 goldKeyDropIds"};
    int32_t theSweepTime4PerFloor = 0;
    int32_t bossShowTime = 0;
};
RECORD_FIELDS(BattleTowerConfigCfg, theSweepTime4PerFloor, bossShowTime)

struct BattleTowerCommonCfg : GeneratedTable<BattleTowerCommonCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battleTower/BattleTowerCommonCfg.csv",
                                    .capacity = 5,
                                    .key = "Name",
                                    .unread = "2 Value"};
};
RECORD_FIELDS(BattleTowerCommonCfg)

} // namespace CONFIG_battleTower
