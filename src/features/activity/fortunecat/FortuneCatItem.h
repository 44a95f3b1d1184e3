#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/fortunecat/ActivityFortuneCatTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// One of the draws that the player has in an activity.
struct FortuneCatSubItem
{
    std::string cfgId;
    std::string cost;
    std::string getGold;
    int32_t num = 0; // the first one has 1

    /// None when the table has no such row.
    ActivityFortuneCatSubCfgHelper::Pointer Cfg() const;
};
RECORD_FIELDS(FortuneCatSubItem, cfgId, cost, getGold, num)

/// How the player stands with the cat. Each draw has its own price and its own highest win.
struct FortuneCatItem : ActivityItem<ActivityFortuneCatCfgHelper, ActivityMainType::FORTUNE_CAT>
{
    std::string id;
    bool closed = false;
    std::string cfgId;
    int32_t times = 0; // draws made so far
    std::vector<std::shared_ptr<FortuneCatSubItem>> subItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    std::string Icon() const override { return {}; }
    std::string Icon2() const override { return {}; }
    bool Open() const override;

    /// The next draw; none when all have been made.
    std::shared_ptr<const FortuneCatSubItem> CurSubItem() const;
    bool IsUseAllTimes() const { return !CurSubItem(); }

    // Of the next draw, in gold; 0 when there is none.
    int32_t GetLotteryCost() const;
    int32_t GetLotteryMax() const;
    /// There is a next draw, and the player can pay for it.
    bool CostEnough() const;

private:
    ActivityFortuneCatSubCfgHelper::Pointer NextRow() const;
};
RECORD_FIELDS(FortuneCatItem, id, closed, cfgId, times, subItemList)

class FortuneCatHolder : public ActivityItemHolder<FortuneCatHolder, FortuneCatItem>
{
public:
    /// The present activity, or none.
    std::shared_ptr<const FortuneCatItem> GetItem();
};
