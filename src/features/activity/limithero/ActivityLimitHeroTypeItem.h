#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/limithero/ActivityLimitHeroCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A chest that the server has something to say about.
struct ActivityLimitHeroTypeSubItem
{
    std::string cfgId;
    int32_t integral = 0;
    bool isTanken = false;
    std::string rewards;
};
RECORD_FIELDS(ActivityLimitHeroTypeSubItem, cfgId, integral, isTanken, rewards)

/// How the player stands in the draw for featured heroes.
struct ActivityLimitHeroTypeItem : ActivityItem<ActivityLimitHeroCfgHelper, ActivityMainType::LIMIT_HERO>
{
    std::string id;
    std::string cfgId;
    bool closed = false;
    int32_t integral = 0;       // his score
    int64_t lastSingleTime = 0; // when he drew for nothing, in milliseconds since 1970; 0: he hasn't yet
    std::vector<std::shared_ptr<ActivityLimitHeroTypeSubItem>> subList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    bool Open() const override;

    /// Seconds until a single draw is free; 0 or less when it is.
    int32_t GetBuyOneCDLeftTime() const;
    bool IsBuyOneFree() const;
    /// In gold.
    int32_t GetBuyOneCost() const;

    /// He has opened it.
    bool IsChestGain(const std::string& boxCfgId) const;
    ActivityStatus GetChestStatus(const ActivityLimitHeroBoxCfg& chest) const;
};
RECORD_FIELDS(ActivityLimitHeroTypeItem, id, cfgId, closed, integral, lastSingleTime, subList)

class ActivityLimitHeroTypeItemHolder
    : public ActivityItemHolder<ActivityLimitHeroTypeItemHolder, ActivityLimitHeroTypeItem>
{
public:
    /// The present activity, or none.
    std::shared_ptr<const ActivityLimitHeroTypeItem> GetItem();
};
