#pragma once

#include "playerdata/TagItemInfo.h"

#include <vector>

/// The rewards for the total integral.
class UIMagicFamIntegralRewardLogic
{
public:
    static void Show();
    /// One was taken: shows what it has brought.
    static void getScoreReward(const std::vector<TagItemInfo>& rewards);
    static void UpdateView();
};
