#pragma once

#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <vector>

/// What a sweep has brought.
struct UIMagicFamSweepViewData
{
    std::vector<TagItemInfo> RewardDatas; // items alone, each once
    int32_t gotScores = 0;
};

class UIMagicFamSweepLogic
{
public:
    /// The integral stands among the rewards as UnendingWarLogic::SCOREID.
    static void Show(const std::vector<TagItemInfo>& rewards);
    static UIMagicFamSweepViewData UpdateRewardData(const std::vector<TagItemInfo>& rewards);
    /// Closes it, and opens the chests that the sweep has left.
    static void Hide();

private:
    static void HideOrOpenBox();
};
