/*
 * Describes a running ranking contest as the player's record has it, and links it to the tables.
 * The view reads the contest's row and its reward rows through this item, while the holder adds
 * nothing to what its base does.
 */
#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/rank/ActivityRankTypeCfg.h"

#include <cstdint>
#include <string>
#include <vector>

/// A contest that is on. The rewards come by mail.
struct ActivityRankTypeItem : ActivityItem<ActivityRankTypeCfgHelper, ActivityMainType::RANK_TYPE>
{
    std::string id;
    std::string userId;
    bool closed = false;
    int32_t version = 0;
    bool taken = false;
    std::string reward;
    std::string emailId;
    std::string fashionReward;
    int64_t redPointLastTime = 0;
    // Names the contest in the tables, unlike id: the reward rows are those whose parentCfgId
    // equals it.
    std::string cfgId;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }

    /// What the places bring, in the order of the table.
    std::vector<ActivityRankTypeSubCfgHelper::Pointer> GetSubCfgs() const
    {
        return ActivityRankTypeSubCfgHelper::Instance().GetSubCfgByParentId(cfgId);
    }
};
RECORD_FIELDS(ActivityRankTypeItem, id, userId, closed, version, taken, reward, emailId, fashionReward,
              redPointLastTime, cfgId)

class ActivityRankTypeItemHolder : public ActivityItemHolder<ActivityRankTypeItemHolder, ActivityRankTypeItem>
{
};
