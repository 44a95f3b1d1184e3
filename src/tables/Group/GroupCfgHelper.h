#pragma once

#include "tables/ICfgHelper.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

/// What holds for all guilds, in one row. Prices are "2_500": a currency and how much of it.
struct GroupBaseCfg
{
    std::string cfgId;
    std::string createGroupPrice;
    std::string renamePrice;
    std::string defaultIconId;
    int32_t announcementCharLimit = 0;
    int32_t declarationCharLimit = 0;
    int32_t groupEmailTitleCharLimit = 0;
    int32_t groupEmailContentCharLimit = 0;
    int32_t groupNameCharLimit = 0;
    int32_t defaultValidateType = 0;
    int32_t defaultApplyLevel = 0;
    std::string groupValidateTypeInfo; // "1_after approval;2_at once": a groupproto::GroupValidateType and its name
    std::string groupApplyLevelLimit;  // "10,20,30"
    int32_t autoTransGroupLeaderDay = 0;
    int32_t dismissCoolingTime = 0; // seconds
    int32_t joinGroupCoolingTime = 0;
    int32_t perDayDonateTimes = 0;
    int32_t rankRecommendIndex = 0;
    int32_t recommendSize = 0;
    int32_t uiShowRankGroupSize = 0;
    int32_t groupApplyMemberSize = 0;
    int32_t groupRankSize = 0;
    int32_t perDayMaxApplyGroupSize = 0;
    int32_t memberNumRankMaxLimit = 0;
    int32_t groupEmailCoolingTime = 0; // seconds
    int32_t leaderLogoutTimeNoneRecommend = 0;
    int32_t groupLogCacheSize = 0;
    std::string managerFunPost;       // "1,2": posts that manage the guild
    int32_t canDonateCoolingTime = 0; // seconds from joining on
    // Of one day: for a guild's experience and supplies, for a member's contribution.
    int32_t maxExpLimitPerDay = 0;
    int32_t maxSupplyLimitPerDay = 0;
    int32_t maxContributionLimitPerDay = 0;
    int32_t tokenId = 0; // an item
};
RECORD_FIELDS(GroupBaseCfg, cfgId, createGroupPrice, renamePrice, defaultIconId, announcementCharLimit,
              declarationCharLimit, groupEmailTitleCharLimit, groupEmailContentCharLimit, groupNameCharLimit,
              defaultValidateType, defaultApplyLevel, groupValidateTypeInfo, groupApplyLevelLimit,
              autoTransGroupLeaderDay, dismissCoolingTime, joinGroupCoolingTime, perDayDonateTimes, rankRecommendIndex,
              recommendSize, uiShowRankGroupSize, groupApplyMemberSize, groupRankSize, perDayMaxApplyGroupSize,
              memberNumRankMaxLimit, groupEmailCoolingTime, leaderLogoutTimeNoneRecommend, groupLogCacheSize,
              managerFunPost, canDonateCoolingTime, maxExpLimitPerDay, maxSupplyLimitPerDay, maxContributionLimitPerDay,
              tokenId)

class GroupBaseCfgHelper : public ICfgHelper<GroupBaseCfgHelper, GroupBaseCfg>
{
public:
    /// The type of application that a guild takes, and how the player reads it.
    using ValidateOption = std::pair<int32_t, std::string>;

    void ReLoad() override;

    /// None when the table has no such row.
    Pointer getBaseCfg() const { return GetCfg("1"); }
    Pointer GetByKey(const std::string& key) const { return GetCfg(key); }
    std::vector<std::string> applyLevelArr() const;
    std::vector<ValidateOption> validateTupleArr() const;

    std::string DefaultIcon() const;
    /// Empty for a type that isn't offered.
    std::string GetValidateStr(int32_t validateType) const;
    int32_t GetGroupMailCD() const;
    bool HasManagerFunc(int32_t post) const;

    // The option after or before the present one, round and round. One that isn't offered counts as the first.
    int32_t GetNextValidateType(int32_t validateType, bool isRising) const;
    std::string GetNextLevel(const std::string& level, bool isRising) const;
    int32_t getValidateTypeIndex(int32_t validateType) const;
    static int32_t getNextIndex(bool isRising, int32_t count, int32_t index);
};

/// What guilds of a level have.
struct GroupLevelCfg
{
    int32_t key = 0;
    int32_t level = 0;
    int32_t maxMemberLimit = 0;
    int32_t needExp = 0;       // for the next level
    std::string guildIconName; // "banner_1,banner_2"
};
RECORD_FIELDS(GroupLevelCfg, key, level, maxMemberLimit, needExp, guildIconName)

class GroupLevelCfgHelper : public ICfgHelper<GroupLevelCfgHelper, GroupLevelCfg>
{
public:
    void ReLoad() override;
    Pointer GetByKey(int32_t level) const { return GetCfg(std::to_string(level)); }
    /// Levels below 1 count as 1.
    std::vector<std::string> GetGroupNameSet(int32_t level) const;
};

/// What the guild's screens ask these tables.
class GroupCfgHelper
{
public:
    static GroupCfgHelper& Intance();

    int32_t dismissCoolingTimeInSecond() const;
    /// What a guild of this level needs for the next one; 0 for a level that there isn't.
    static int32_t getMaxExp(int32_t level);
    static int32_t getMaxMemberNum(int32_t level);
    std::string GetValidateStr(int32_t validateType) const;
    /// The pictures that a guild of this level can choose from. An unknown level has those of the first.
    std::vector<std::string> getIconNameSet(int32_t level) const;
    std::string getNextApplyLevel(const std::string& level, bool isRising) const;
    int32_t getNextValidateType(int32_t validateType, bool isRising) const;
    /// What it costs to found a guild.
    std::pair<eSpecialItemId, int32_t> consumeInfo() const;
    /// "2_500"
    static std::pair<eSpecialItemId, int32_t> ReadPrice(const std::string& cell);
    /// What another name costs.
    std::pair<eSpecialItemId, int32_t> renameInfo() const;
};
