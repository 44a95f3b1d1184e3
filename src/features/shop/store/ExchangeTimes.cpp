#include "shop/store/ExchangeTimes.h"

#include "shop/store/StoreTables.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>

// Walks the days in China's time and returns the first listed weekday whose moment lies strictly
// after the stamp. For after = 0, day "4" and "9:00", day 0 gives weekday 4 and 3600000. With
// "8:00" the moment is 0, not later, so day 7 is taken; that is why the loop includes today + 7.
int64_t ExchangeTimes::Next(const StoreCfg& row, int64_t after)
{
    constexpr int64_t Ahead = 8 * TimeUtil::ONE_HOUR_MILLIS; // of UTC
    constexpr int64_t Thursday = 3;                          // the first of January 1970, counted from Monday
    const auto days = SplitCell(row.refreshDay, ',');
    const auto clock = SplitCell(row.autoRetime, ':');
    if (clock.size() != 2)
    {
        return 0;
    }
    const int64_t timeOfDay =
        ParseInt(clock[0]) * TimeUtil::ONE_HOUR_MILLIS + ParseInt(clock[1]) * TimeUtil::ONE_MINUTE_MILLIS;
    const int64_t today = (after + Ahead) / TimeUtil::ONE_DAY_MILLIS;
    for (int64_t day = today; day <= today + 7; ++day)
    {
        const std::string weekday = std::to_string((day + Thursday) % 7 + 1);
        const int64_t moment = day * TimeUtil::ONE_DAY_MILLIS + timeOfDay - Ahead;
        if (moment > after && std::ranges::count(days, std::string_view(weekday)) > 0)
        {
            return moment;
        }
    }
    return 0;
}
