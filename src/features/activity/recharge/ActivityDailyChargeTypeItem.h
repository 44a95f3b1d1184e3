#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/recharge/ActivityDailyChargeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// One of today's goals.
struct ActivityDailyChargeTypeSubItem
{
    std::string cfgId;
    bool isGet = false; // he has taken the gift

    /// None when the table has no such row.
    ActivityDailyChargeTypeSubItemCfgHelper::Pointer Cfg() const;
};
RECORD_FIELDS(ActivityDailyChargeTypeSubItem, cfgId, isGet)

/// How much the player has charged for an activity.
struct ActivityDailyChargeTypeItem : ActivityItem<ActivityDailyChargeTypeItemCfgHelper, ActivityMainType::DAILYRECHARGE>
{
    std::string id;
    std::string userId;
    std::string cfgId;
    int32_t version = 0;
    bool closed = false;
    int32_t finishCount = 0;
    std::vector<std::shared_ptr<ActivityDailyChargeTypeSubItem>> subItemList;
    int64_t lasttime = 0;
    bool hasViewed = false;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    bool Open() const override;
};
RECORD_FIELDS(ActivityDailyChargeTypeItem, id, userId, cfgId, version, closed, finishCount, subItemList, lasttime,
              hasViewed)

class ActivityDailyChargeTypeItemHolder
    : public ActivityItemHolder<ActivityDailyChargeTypeItemHolder, ActivityDailyChargeTypeItem>
{
public:
    /// 0 for an activity that he has no record of.
    int32_t GetChargeCount(const std::string& activityId);
    /// The activity that has this goal today; empty when none does.
    std::string GetActivityIDBySubID(const std::string& subId);
};
