#pragma once

namespace FashionService
{

class FashionBuyRenew;
class FashionBuyRenewCfg;
class PayCfg;

/// Puts plans of fewer days first.
bool DaySorter(const PayCfg& x, const PayCfg& y);

/// Orders the plans for buying by their days. The plans for renewing keep the server's order.
void Sort(FashionBuyRenew& plans);
void Sort(FashionBuyRenewCfg& plans);

/// The first plan for buying, which is the shortest one once they are sorted; nothing when there is none.
const PayCfg* getMinBuyDayCfg(const FashionBuyRenew& plans);

} // namespace FashionService
