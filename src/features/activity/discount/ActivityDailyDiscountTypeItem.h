#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/discount/ActivityDailyDiscountTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// How often the player has bought something.
struct ActivityDailyDiscountTypeSubItem
{
    int32_t cfgId = 0;
    int32_t itemId = 0;
    int32_t count = 0;

    /// None when the table has no such row.
    ActivityDailyDiscountItemCfgHelper::Pointer Cfg() const;
};
RECORD_FIELDS(ActivityDailyDiscountTypeSubItem, cfgId, itemId, count)

/// What an activity sells to the player.
struct ActivityDailyDiscountTypeItem
    : ActivityItem<ActivityDailyDiscountTypeCfgHelper, ActivityMainType::DAILY_DISCOUNT>
{
    std::string id;
    std::string cfgId;
    bool closed = false;
    std::vector<std::shared_ptr<ActivityDailyDiscountTypeSubItem>> subItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
};
RECORD_FIELDS(ActivityDailyDiscountTypeItem, id, cfgId, closed, subItemList)

class ActivityDailyDiscountTypeItemHolder
    : public ActivityItemHolder<ActivityDailyDiscountTypeItemHolder, ActivityDailyDiscountTypeItem>
{
};
