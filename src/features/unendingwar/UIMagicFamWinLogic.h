#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <vector>

struct UIMagicFamWinViewData
{
    int32_t level = 0;
    int32_t starNum = 0;
    int32_t coin = 0; // the war's own
    int32_t exp = 0;
    int32_t integral = 0;               // for one star
    float currentMultiple = 0;          // for all of them
    std::vector<TagItemInfo> winReward; // items alone

    /// What the fight counts.
    int32_t TotalIntegral() const;
};

/// What a won fight has brought.
class UIMagicFamWinLogic : public PSingleton<UIMagicFamWinLogic>
{
public:
    static void Show(const std::vector<TagItemInfo>& rewards);

    static void OnClickHurt();
    static void OnClickReturn();

private:
    void SplitAndRefreshData(const std::vector<TagItemInfo>& rewards);

    UIMagicFamWinViewData m_viewData;
};
