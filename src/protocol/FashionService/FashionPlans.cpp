/*
 * Sorts fashion plans in place, so that the shortest one for buying can then be read from the
 * front.
 */
#include "protocol/FashionService/FashionPlans.h"

#include "protocol/FashionService/FashionService.pb.h"

#include <algorithm>

namespace FashionService
{

bool DaySorter(const PayCfg& x, const PayCfg& y)
{
    return x.day() < y.day();
}

void Sort(FashionBuyRenew& plans)
{
    // std::sort isn't stable: plans of equal days may change places.
    std::sort(plans.mutable_buycfg()->begin(), plans.mutable_buycfg()->end(), DaySorter);
}

void Sort(FashionBuyRenewCfg& plans)
{
    for (FashionBuyRenew& fashion : *plans.mutable_buyrenewlist())
        Sort(fashion);
}

const PayCfg* getMinBuyDayCfg(const FashionBuyRenew& plans)
{
    // Points into plans, which must outlive the result.
    return plans.buycfg_size() > 0 ? &plans.buycfg(0) : nullptr;
}

} // namespace FashionService
