/*
 * Makes a new item for the fixed row "150001" at each call.
 */
#include "activity/rebate/ChargeRebateItem.h"

std::vector<std::shared_ptr<ChargeRebateItem>> ChargeRebateDataHolder::GetItemList()
{
    auto item = std::make_shared<ChargeRebateItem>();
    item->cfgId = "150001";
    return {std::move(item)};
}
