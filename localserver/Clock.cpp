/*
 * Reckons the time as a base plus an offset: the base is the steady date while the clock runs and
 * 0 once it has stopped. Setting the time changes only the offset, in both states.
 */
#include "localserver/Clock.h"

#include <chrono>
#include <ctime>
#include <stdexcept>

namespace localserver
{

using namespace std::chrono;

int64_t Clock::Base() const
{
    return m_isStopped ? 0 : duration_cast<milliseconds>(m_date.Now().time_since_epoch()).count();
}

int64_t Clock::Now() const
{
    return Base() + m_ahead;
}

int32_t Clock::Today() const
{
    const std::time_t now = Now() / 1000;
    std::tm local{};
    localtime_r(&now, &local);
    const year_month_day date = year(local.tm_year + 1900) / (local.tm_mon + 1) / local.tm_mday;
    return static_cast<int32_t>(sys_days(date).time_since_epoch().count());
}

void Clock::Set(int64_t now)
{
    m_ahead = now - Base();
}

void Clock::Stop()
{
    // Must come before the flag: Now() still adds the running base here, and afterwards the base
    // is 0, so the offset alone is the time.
    m_ahead = Now();
    m_isStopped = true;
}

void Clock::Set(const std::string& date)
{
    std::tm local{};
    const char* end = strptime(date.c_str(), "%Y-%m-%d", &local);
    end = end && *end != '\0' ? strptime(end, "T%H:%M:%S", &local) : end;
    // Lets mktime find out whether summer time holds on that day; the 0 from the initialisation
    // would claim that it doesn't.
    local.tm_isdst = -1;
    if (!end || *end != '\0')
    {
        throw std::invalid_argument("no date: " + date);
    }
    Set(int64_t{std::mktime(&local)} * 1000);
}

} // namespace localserver
