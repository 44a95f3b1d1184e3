#pragma once

#include "util/TimeUtil.h"

#include <algorithm>

namespace localserver
{

/// When the day of a moment began, or one so many days later: not all of them have 24 hours. Milliseconds since 1970.
inline int64_t Midnight(int64_t moment, int32_t daysLater = 0)
{
    LocalTime date = TimeUtil::GetDateByStamp(moment);
    date.day += daysLater;
    date.hour = date.minute = date.second = 0;
    return TimeUtil::GetTimeStamp(date);
}

/// Those that are left until a moment, the begun one too; none once it has passed.
inline int32_t SecondsUntil(int64_t moment, int64_t now)
{
    constexpr int64_t Second = TimeUtil::ONE_SECOND_MILLIS;
    return static_cast<int32_t>(std::max<int64_t>((moment - now + Second - 1) / Second, 0));
}

} // namespace localserver
