/*
 * Answers questions about the player's records of charged gold: whether an activity is open, how
 * much he has charged for it and which activity a goal belongs to. Open needs a row in the table
 * and a record that is not closed before it looks at time and level. Both lookups go through the
 * holder's list and take the first match.
 */
#include "activity/recharge/ActivityDailyChargeTypeItem.h"

#include <algorithm>

ActivityDailyChargeTypeSubItemCfgHelper::Pointer ActivityDailyChargeTypeSubItem::Cfg() const
{
    return ActivityDailyChargeTypeSubItemCfgHelper::Instance().GetCfg(cfgId);
}

bool ActivityDailyChargeTypeItem::Open() const
{
    const Row row = Cfg();
    if (!row || closed)
    {
        return false;
    }
    ActivityPeriod period = ActivityUtil::PeriodOf(*row);
    ++period.end; // the last moment still counts
    return ActivityUtil::IsOpen(period, row->levelLimit);
}

int32_t ActivityDailyChargeTypeItemHolder::GetChargeCount(const std::string& activityId)
{
    const List& items = GetItemList();
    const auto found = std::ranges::find(items, activityId, &ActivityDailyChargeTypeItem::cfgId);
    // A record with nothing charged gives 0 as well, so 0 does not tell whether there is a record.
    return found == items.end() ? 0 : (*found)->finishCount;
}

std::string ActivityDailyChargeTypeItemHolder::GetActivityIDBySubID(const std::string& subId)
{
    const List& items = GetItemList();
    const auto found = std::ranges::find_if(
        items, [&subId](const auto& item)
        { return std::ranges::count(item->subItemList, subId, &ActivityDailyChargeTypeSubItem::cfgId) > 0; });
    return found == items.end() ? std::string() : (*found)->cfgId;
}
