#pragma once

#include "engine/time/Clock.h"

#include <cstdint>
#include <utility>

/// For buttons that pay and stay where they are: the server may answer between both taps of a double tap.
class DoubleTap
{
public:
    /// Whether this tap follows another one for the same offer too closely to be meant.
    bool IsSecond(int32_t offer)
    {
        constexpr float Longest = 0.5f; // seconds
        const float now = engine::Clock::RealTime();
        const auto [lastOffer, lastTime] = std::exchange(m_last, {offer, now});
        return offer == lastOffer && now - lastTime < Longest;
    }

private:
    std::pair<int32_t, float> m_last{-1, 0.0f}; // the offer, and when
};
