#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <vector>

class UIMagicFamSweepView;

/// What a sweep has brought.
struct UIMagicFamSweepViewData
{
    std::vector<TagItemInfo> RewardDatas; // items alone, each once
    int32_t gotScores = 0;
};

class UIMagicFamSweepLogic : public PSingleton<UIMagicFamSweepLogic>
{
public:
    /// The integral stands among the rewards as UnendingWarLogic::SCOREID.
    static void Show(const std::vector<TagItemInfo>& rewards);
    void InitViewEvent(UIMagicFamSweepView& view) const;
    /// Closes it, and opens the chests that the sweep has left.
    static void Hide(UIMagicFamSweepView& view);

private:
    void UpdateRewardData(const std::vector<TagItemInfo>& rewards);
    static void HideOrOpenBox();

    UIMagicFamSweepViewData m_data;
};
