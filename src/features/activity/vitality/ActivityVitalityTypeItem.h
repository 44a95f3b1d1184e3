#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/centre/ActivityTargets.h"
#include "activity/vitality/ActivityVitalityTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// How far the player is with one thing to do.
struct ActivityVitalityTypeSubItem : ActivityTarget<ActivityVitalityTypeSubCfgHelper>
{
};
RECORD_FIELDS(ActivityVitalityTypeSubItem, cfgId, count, taken)

/// A chest that opens with so much vitality.
struct ActivityVitalityTypeSubBoxItem
{
    std::string cfgId; // a number, by which the chests are ordered
    int32_t count = 0;
    bool taken = false;
    std::string giftId;
};
RECORD_FIELDS(ActivityVitalityTypeSubBoxItem, cfgId, count, taken, giftId)

/// How far the player is with an activity's list and its chests.
struct ActivityVitalityTypeItem : ActivityItem<ActivityVitalityTypeCfgHelper, ActivityMainType::VITALITY_TYPE>
{
    std::string id;
    std::string cfgId;
    int32_t activeCount = 0;     // his vitality
    bool isCanGetReward = false; // it has chests
    std::vector<std::shared_ptr<ActivityVitalityTypeSubItem>> subItemList;
    std::vector<std::shared_ptr<ActivityVitalityTypeSubBoxItem>> subBoxItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
};
RECORD_FIELDS(ActivityVitalityTypeItem, id, cfgId, activeCount, isCanGetReward, subItemList, subBoxItemList)

class ActivityVitalityTypeItemHolder
    : public ActivityItemHolder<ActivityVitalityTypeItemHolder, ActivityVitalityTypeItem>
{
};
