#pragma once

#include "engine/time/SteadyDate.h"

#include <cstdint>
#include <string>

namespace localserver
{

/// The date by which all services go. It can be set, and runs on from there.
class Clock
{
public:
    /// Milliseconds since 1970, as in messages and records.
    int64_t Now() const;
    /// Counts the days of the machine's time zone, by which the client reckons too.
    int32_t Today() const;

    void Set(int64_t now);
    /// By the machine's time zone: "2026-12-31T23:59:50", or the day alone. Throws when it is no date.
    void Set(const std::string& date);
    /// From now on it goes only where it is set, for tests.
    void Stop();

private:
    /// What it reckons from.
    int64_t Base() const;

    engine::SteadyDate m_date;
    bool m_isStopped = false;
    int64_t m_ahead = 0; // of its base
};

} // namespace localserver
