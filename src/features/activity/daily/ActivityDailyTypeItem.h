#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/centre/ActivityTargets.h"
#include "activity/daily/ActivityDailyTypeCfg.h"

#include <memory>
#include <string>
#include <vector>

/// How far the player is with one thing to do.
struct ActivityDailyTypeSubItem : ActivityTarget<ActivityDailyTypeSubCfgHelper>
{
};
RECORD_FIELDS(ActivityDailyTypeSubItem, cfgId, count, taken)

/// How far the player is with an activity's list.
struct ActivityDailyTypeItem : ActivityItem<ActivityDailyTypeCfgHelper, ActivityMainType::DAILY_TYPE>
{
    std::string id;
    std::string cfgid; // the server writes it so, unlike in the other kinds
    std::vector<std::shared_ptr<ActivityDailyTypeSubItem>> subItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgid; }
};
RECORD_FIELDS(ActivityDailyTypeItem, id, cfgid, subItemList)

class ActivityDailyTypeItemHolder : public ActivityItemHolder<ActivityDailyTypeItemHolder, ActivityDailyTypeItem>
{
};
