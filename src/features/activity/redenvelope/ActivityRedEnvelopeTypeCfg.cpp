/*
 * Reads the share saved on a day from the table.
 */
#include "activity/redenvelope/ActivityRedEnvelopeTypeCfg.h"

#include <algorithm>

int32_t ActivityRedEnvelopeTypeSubCfgHelper::GetDiscountByDay(int32_t day) const
{
    const auto rows = GetAllCfg();
    const auto found = std::ranges::find(rows, day, &ActivityRedEnvelopeTypeSubCfg::day);
    // With rows for days 1 to 3 in order, day 5 takes that of day 3. An empty table gives 0.
    const Pointer row = found != rows.end() ? *found : rows.empty() ? nullptr : rows.back();
    return row ? row->discount : 0;
}
