#pragma once

#include "guild/dungeon/GroupCopyArmyDamageInfo.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>
#include <vector>

// What the server tells of the guild's dungeon.

/// A chapter: how far the guild is, and what its row of the chapter table says.
struct GroupCopyMapRecord
{
    std::string id;
    double progress = 0; // up to 1
    std::string chaterID;
    std::string curLevelID; // is fought now
    int32_t status = 0;     // a GroupCopyCmd::GroupCopyMapStatus
    int64_t rewardTime = 0; // until when more can be won, in milliseconds since 1970

    // From the table.
    int32_t extraRewardTime = 0;
    int32_t extraReward = 0;
    std::string rewardItems;
    std::vector<int32_t> rewardDropList; // see DropItems
    std::string name;
    int32_t openCost = 0;
    int32_t unlockLv = 0;
    std::string chaterIcon;
    std::string chaterBg;
    int32_t startLvID = 0;
    int32_t endLvID = 0;

    const std::string& Id() const { return id; }
    /// The items that may drop.
    const std::vector<int32_t>& DropItems();
};
RECORD_FIELDS(GroupCopyMapRecord, id, progress, chaterID, curLevelID, status, rewardTime, extraRewardTime, extraReward,
              rewardItems, rewardDropList, name, openCost, unlockLv, chaterIcon, chaterBg, startLvID, endLvID)

/// Makes the fighters in a level stronger.
struct CopyBuffInfo
{
    int32_t totalBuff = 0;                          // percent
    tsl::ordered_map<std::string, int32_t> buffMap; // who has donated how much of it
};
RECORD_FIELDS(CopyBuffInfo, totalBuff, buffMap)

/// A boss. What he has left stays for the next fight, whoever fights it.
struct GroupCopyMonsterSynStruct
{
    std::string id; // in the monster table
    int32_t totalHP = 0;
    int32_t curHP = 0;
    int32_t totalMP = 0;
    int32_t curMP = 0;
};
RECORD_FIELDS(GroupCopyMonsterSynStruct, id, totalHP, curHP, totalMP, curMP)

struct GroupCopyProgress
{
    int32_t totalHp = 0;
    int32_t currentHp = 0;
    double progress = 0; // up to 1, when its bosses have fallen
    std::vector<GroupCopyMonsterSynStruct> mDatas;
};
RECORD_FIELDS(GroupCopyProgress, totalHp, currentHp, progress, mDatas)

struct GroupCopyLevelRecord
{
    std::string id;
    std::string levelID;
    std::shared_ptr<CopyBuffInfo> buffInfo;
    std::shared_ptr<GroupCopyProgress> progress;
    bool isFighting = false;

    const std::string& Id() const { return id; }
    /// Percent; 0 without a donation.
    int32_t GetTotalBuffCount() const { return buffInfo ? buffInfo->totalBuff : 0; }
    double GetBuffValue() const { return GetTotalBuffCount(); }
    /// None without a donation.
    const tsl::ordered_map<std::string, int32_t>* BuffMap() const { return buffInfo ? &buffInfo->buffMap : nullptr; }
    double Process() const { return progress ? progress->progress : 0; }
    /// None when nothing is known of its bosses.
    const std::vector<GroupCopyMonsterSynStruct>* MDatas() const { return progress ? &progress->mDatas : nullptr; }
};
RECORD_FIELDS(GroupCopyLevelRecord, id, levelID, buffInfo, progress, isFighting)

/// How often the player can still fight in a chapter.
struct UserGroupCopyMapRecord
{
    std::string id;
    int32_t leftFightCount = 0;
    std::string chaterID;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(UserGroupCopyMapRecord, id, leftFightCount, chaterID)

/// The best fights in a level, of all guilds.
struct ServerGroupCopyDamageRecord
{
    std::string id;
    std::string levelID;
    std::shared_ptr<GroupCopyArmyDamageInfo> firstKillInfo;
    std::vector<GroupCopyArmyDamageInfo> records;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(ServerGroupCopyDamageRecord, id, levelID, firstKillInfo, records)

struct DropInfo
{
    int32_t count = 0;
    int64_t time = 0; // milliseconds since 1970
};
RECORD_FIELDS(DropInfo, count, time)

struct ApplyInfo
{
    std::string roleID;
    std::string roleName;
    int64_t applyTime = 0; // milliseconds since 1970
};
RECORD_FIELDS(ApplyInfo, roleID, roleName, applyTime)

/// An item of the guild's loot, and who wants it.
struct ItemDropAndApplyTemplate
{
    int32_t itemID = 0;
    std::vector<DropInfo> dropInfoList;
    std::vector<ApplyInfo> applyData;
};
RECORD_FIELDS(ItemDropAndApplyTemplate, itemID, dropInfoList, applyData)

/// The loot of a chapter.
struct CopyItemDropAndApplyRecord
{
    std::string id;
    std::string chaterID;
    tsl::ordered_map<std::string, ItemDropAndApplyTemplate> daMap; // by item

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(CopyItemDropAndApplyRecord, id, chaterID, daMap)

/// Who was given an item of the loot.
struct DistRewRecordItem
{
    int32_t itemID = 0;
    std::string roleName;
    int64_t captureTime = 0; // milliseconds since 1970
    std::string getType;     // how, as the player reads it

    std::string Id() const { return std::to_string(itemID); }
};
RECORD_FIELDS(DistRewRecordItem, itemID, roleName, captureTime, getType)
