/*
 * Finds the table row behind something on sale and works out what a purchase gives.
 */
#include "activity/discount/ActivityDailyDiscountTypeItem.h"

#include "activity/centre/ActivityReward.h"

ActivityCfgGoods ActivityDailyDiscountItemCfg::GetCfgGood(const ActivityDailyDiscountTypeItem& item) const
{
    // Without the activity's row there is no version to pass on, so the goods are read straight
    // from the cell.
    const auto activity = item.Cfg();
    return activity ? ActivityReward::GoodsOf(item.cfgId, activity->version, id, itemIdAndNum)
                    : ActivityReward::ReadGoods(itemIdAndNum);
}

ActivityDailyDiscountItemCfgHelper::Pointer ActivityDailyDiscountTypeSubItem::Cfg() const
{
    return ActivityDailyDiscountItemCfgHelper::Instance().GetCfg(std::to_string(cfgId));
}
