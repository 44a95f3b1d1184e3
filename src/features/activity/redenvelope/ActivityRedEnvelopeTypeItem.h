#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// What a day has brought.
struct ActivityRedEnvelopeTypeSubItem
{
    std::string cfgId;
    int32_t count = 0;
    int32_t day = 0;
};
RECORD_FIELDS(ActivityRedEnvelopeTypeSubItem, cfgId, count, day)

/// The player's saved gold.
struct ActivityRedEnvelopeTypeItem : ActivityItem<ActivityRedEnvelopeTypeCfgHelper, ActivityMainType::RED_ENVELOPE>
{
    std::string id;
    std::string cfgId;
    bool closed = false;
    bool istaken = false;
    int32_t day = 0; // of the activity, from 1 on
    int32_t goldCount = 0;
    std::vector<std::shared_ptr<ActivityRedEnvelopeTypeSubItem>> subItemList; // in no order

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    bool Open() const override;

    /// The day on which the gold can be had.
    int32_t TotalDay() const { return static_cast<int32_t>(subItemList.size()) + 1; }
    /// While gold is saved. The item has a row in the table, here and below.
    ActivityPeriod SavingPeriod() const;
    /// The gold can be had now, whether he has taken it or not.
    bool CanGainReward() const;
    ActivityStatus GetRewardStatus() const;
};
RECORD_FIELDS(ActivityRedEnvelopeTypeItem, id, cfgId, closed, istaken, day, goldCount, subItemList)

class ActivityRedEnvelopeItemHolder
    : public ActivityItemHolder<ActivityRedEnvelopeItemHolder, ActivityRedEnvelopeTypeItem>
{
};
