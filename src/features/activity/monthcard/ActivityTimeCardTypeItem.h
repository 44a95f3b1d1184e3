#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/monthcard/ActivityTimeCardTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A card that the player has had.
struct ActivityTimeCardTypeSubItem
{
    std::string id;
    int32_t dayLeft = 0;
    MonthCardType timeCardType = MonthCardType::None;
};
RECORD_FIELDS(ActivityTimeCardTypeSubItem, id, dayLeft, timeCardType)

/// The month cards. They are always on sale; the server only tells how many days are left.
struct ActivityTimeCardTypeItem : ActivityItem<ActivityTimeCardCfgHelper, ActivityMainType::TIME_CARD>
{
    using Card = ActivityTimeCardSubItemCfgHelper::Pointer;
    using SubItem = std::shared_ptr<ActivityTimeCardTypeSubItem>;

    std::string id;
    std::string cfgId;
    std::vector<SubItem> subItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    /// The main role's level is high enough.
    bool Open() const override;

    // None when it isn't sold. All activities of the table sell the same cards.
    Card GetNormalCfg() const { return GetCfgOf(MonthCardType::Normal); }
    Card GetExtrCfg() const { return GetCfgOf(MonthCardType::Extr); }
    // None when the player has never had it.
    SubItem GetNormalItem() const { return GetItemOf(MonthCardType::Normal); }
    SubItem GetExtrItem() const { return GetItemOf(MonthCardType::Extr); }
    /// The player has as many days of the card as one can have.
    bool HasAllDays(const ActivityTimeCardTypeSubItemCfg& card) const;

private:
    static Card GetCfgOf(MonthCardType type);
    SubItem GetItemOf(MonthCardType type) const;
};
RECORD_FIELDS(ActivityTimeCardTypeItem, id, cfgId, subItemList)

class ActivityTimecardTypeItemHolder
    : public ActivityItemHolder<ActivityTimecardTypeItemHolder, ActivityTimeCardTypeItem>
{
public:
    /// One for each row of the table that the player's level is high enough for.
    List GetItemList();

private:
    List m_itemListCache; // all rows
};
