/*
 * Sorts the fund's pages by type, finds them by cfgId and keeps the number of buyers for the pack
 * lines.
 */
#include "activity/fund/ActivityGrowthFundItem.h"

#include <algorithm>

ActivityMainType ActivityGrowthFundItem::MainType() const
{
    // A page without a row counts as GROWTHFUND_REWARD.
    const Row row = Cfg();
    return row && row->type == GrowthFundBasicCfg::Gifts ? ActivityMainType::GROWTHFUND_GIFT
                                                         : ActivityMainType::GROWTHFUND_REWARD;
}

bool ActivityGrowthFundHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = ActivityItemHolder::Syn(record);
    // Runs after the base has taken in the record, so the count is the new one. With several pack
    // pages the last counts.
    for (const auto& item : dataListHolder.getItemList())
    {
        const auto row = item->Cfg();
        if (row && row->type == GrowthFundBasicCfg::Packs)
        {
            SetBoughtCount(item->boughtCount);
        }
    }
    return isApplied;
}

std::shared_ptr<ActivityGrowthFundItem> ActivityGrowthFundHolder::GetCurDataByID(const std::string& cfgId)
{
    const List& items = dataListHolder.getItemList();
    const auto found = std::ranges::find(items, cfgId, &ActivityGrowthFundItem::cfgId);
    return found == items.end() ? nullptr : *found;
}
