#pragma once

#include <cstdint>

struct StoreCfg;

/// When the awakening store's exchange gets new goods: on some days of the week at one time of day, by the clocks of
/// China. Stamps are milliseconds since 1970.
namespace ExchangeTimes
{
/// The next time after a stamp; 0 when the row tells none.
int64_t Next(const StoreCfg& row, int64_t after);
} // namespace ExchangeTimes
