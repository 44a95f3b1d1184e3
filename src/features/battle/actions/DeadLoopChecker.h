#pragma once

#include <cstdint>

/// Bounds how often something repeats in one go.
class DeadLoopChecker
{
public:
    bool isDeadLoop() { return ++m_checkCount > Threshold; }
    void Reset() { m_checkCount = 0; }

private:
    static constexpr int32_t Threshold = 3;
    int32_t m_checkCount = 0;
};
