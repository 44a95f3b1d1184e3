/*
 * Reads the system clock once, at construction, to date the device's boot; later dates are that
 * moment plus the time since boot.
 */
#include "engine/time/SteadyDate.h"

#include <ctime>

namespace engine
{

namespace
{

std::chrono::nanoseconds SinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time); // goes on while the device sleeps
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

} // namespace

SteadyDate::SteadyDate() : m_boot(std::chrono::system_clock::now() - SinceBoot()) {}

std::chrono::system_clock::time_point SteadyDate::Now() const
{
    return m_boot + SinceBoot();
}

} // namespace engine
