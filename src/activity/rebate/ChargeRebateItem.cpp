/*
 * Offers a single rebate with a fixed id, open when its row exists and ActivityUtil accepts period
 * and level limit.
 */
#include "activity/rebate/ChargeRebateItem.h"

bool ChargeRebateItem::Open() const
{
    const Row row = Cfg();
    return row && ActivityUtil::IsOpen(ActivityUtil::PeriodOf(*row), row->levelLimit);
}

std::vector<std::shared_ptr<ChargeRebateItem>> ChargeRebateDataHolder::GetItemList()
{
    auto item = std::make_shared<ChargeRebateItem>();
    item->cfgId = "150001";
    return {std::move(item)};
}
