#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <string>
#include <vector>

/// The gifts of the first days as a synced record, which no server sends so far.
struct SevenDayGifInfo
{
    std::string userId;
    int32_t count = 0;
    std::vector<int32_t> getCount;
    int64_t lastResetTime = 0;
};
RECORD_FIELDS(SevenDayGifInfo, userId, count, getCount, lastResetTime)

class SevenDayGifInfoHolder : public PSingleton<SevenDayGifInfoHolder>, public SynDataSingleHolder<SevenDayGifInfo>
{
};
