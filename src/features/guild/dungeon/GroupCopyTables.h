#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct CopyCfg;
struct GroupCopyLevelRecord;
struct GroupCopyMapRecord;

/// A chapter of the guild's dungeon.
struct GroupCopyMapCfg
{
    std::string id; // the mapID of its levels
    std::string name;
    int32_t openCost = 0;   // the guild's supplies, also for a reset
    int32_t unlockLv = 0;   // of the guild
    std::string chaterIcon; // a picture's path
    std::string chaterBg;   // of its map: a file's name
    int32_t startLvID = 0;
    int32_t endLvID = 0;
    std::string rewardItems;     // "601001,601002": what may drop
    int32_t extraRewardTime = 0; // hours in which it has to be finished for more
    int32_t extraReward = 0;
    int32_t enterCount = 0; // fights of each member
};
RECORD_FIELDS(GroupCopyMapCfg, id, name, openCost, unlockLv, chaterIcon, chaterBg, startLvID, endLvID, rewardItems,
              extraRewardTime, extraReward, enterCount)

class GroupCopyMapCfgHelper : public ICfgHelper<GroupCopyMapCfgHelper, GroupCopyMapCfg>
{
public:
    void ReLoad() override;
    /// The chapter's levels, in the order of the dungeon's own table.
    static std::vector<std::shared_ptr<const CopyCfg>> levelIds(std::string_view chapterId);
    /// A record for each chapter that tells no more than the table.
    std::vector<std::shared_ptr<GroupCopyMapRecord>> GetCfg2Records() const;
};

/// A level of the dungeon; it is a row of the usual levels too.
struct GroupCopyLevelCfg
{
    std::string id;
    std::string nextLevelID; // in the next chapter after the last one
    int32_t readyTime = 0;   // seconds to arrange the lineup
    std::string chaterID;
    int32_t groupExp = 0; // for the guild
};
RECORD_FIELDS(GroupCopyLevelCfg, id, nextLevelID, readyTime, chaterID, groupExp)

class GroupCopyLevelCfgHelper : public ICfgHelper<GroupCopyLevelCfgHelper, GroupCopyLevelCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> getCfgListByMapId(std::string_view chapterId) const;
    /// A record for each of these levels, with its id alone.
    std::vector<std::shared_ptr<GroupCopyLevelRecord>> GetRecordListByMapId(std::string_view chapterId) const;
    /// The level after this one, or none.
    Pointer GetNextCfg(std::string_view levelId) const;
    /// The one before, by the table of all levels.
    Pointer GetPreviousCfg(int32_t levelId) const;
};

/// What a donation does for the fights in a level. Its key is how many are made at once: "1" or "10".
struct GroupCopyDonateCfg
{
    std::string id;
    int32_t contribution = 0; // for the member
    int32_t gold = 0;
    int32_t increValue = 0; // percent that fighters become stronger
};
RECORD_FIELDS(GroupCopyDonateCfg, id, contribution, gold, increValue)

class GroupCopyDonateCfgHelper : public ICfgHelper<GroupCopyDonateCfgHelper, GroupCopyDonateCfg>
{
public:
    void ReLoad() override;
};
