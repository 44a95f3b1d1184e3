#pragma once

#include "util/TimeUtil.h"

namespace localserver
{

/// When the day of a moment began, in milliseconds since 1970.
inline int64_t Midnight(int64_t moment)
{
    LocalTime date = TimeUtil::GetDateByStamp(moment);
    date.hour = date.minute = date.second = 0;
    return TimeUtil::GetTimeStamp(date);
}

} // namespace localserver
