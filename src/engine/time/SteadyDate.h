#pragma once

#include <chrono>

namespace engine
{

/// The date as the device had it when this was made, and since then by the time that has passed, sleep included.
/// Whoever corrects the device's clock meanwhile changes nothing.
class SteadyDate
{
public:
    SteadyDate();

    std::chrono::system_clock::time_point Now() const;

private:
    std::chrono::system_clock::time_point m_boot;
};

} // namespace engine
