#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

// What this device remembers of the celestial trials, for each player.

/// The difficulty, from 1 to 5, that he chose last in each of the two.
namespace PVETrialScLastChoice
{
/// The first for a trial that isn't one of them.
int32_t GetLastDifficulty(size_t card);
void Remember(size_t card, int32_t difficulty);
} // namespace PVETrialScLastChoice

/// Up to which difficulty of a trial he has seen the locks open.
class PVETrialScLockEffect : public PSingleton<PVETrialScLockEffect>
{
public:
    PVETrialScLockEffect();

    bool IsLockEffectShowed(int32_t trial, int32_t difficulty) const;
    void ShowEffect(int32_t trial, int32_t difficulty);

private:
    std::vector<std::pair<int32_t, int32_t>> effectDict; // trial and difficulty, as they came
};
