#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/exchange/ActivityExchangeTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// How often the player has made an exchange.
struct ActivityExchangeTypeSubItem
{
    std::string cfgId;
    int32_t time = 0;
    bool isrefresh = false;

    /// An empty one, with a line in the log, when the table has no such row: nobody can make it.
    ActivityExchangeTypeSubCfgHelper::Pointer Cfg() const;
    ActivityStatus CalStatus() const;
    bool ExchangeTimeNotMax() const;
    /// He has all that it takes.
    bool ExchangeNeedEnough() const;
};
RECORD_FIELDS(ActivityExchangeTypeSubItem, cfgId, time, isrefresh)

/// An activity's exchanges.
struct ActivityExchangeTypeItem : ActivityItem<ActivityExchangeTypeCfgHelper, ActivityMainType::EXCHANGE_TYPE>
{
    std::string id;
    std::string cfgId;
    bool closed = false;
    std::vector<std::shared_ptr<ActivityExchangeTypeSubItem>> subItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    bool Open() const override;
};
RECORD_FIELDS(ActivityExchangeTypeItem, id, cfgId, closed, subItemList)

class ActivityExchangeTypeItemHolder
    : public ActivityItemHolder<ActivityExchangeTypeItemHolder, ActivityExchangeTypeItem>
{
};
