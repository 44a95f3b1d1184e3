#pragma once

#include "activity/fund/ActivityGrowthFundItem.h"
#include "engine/scene/Component.h"
#include "playerdata/TagItemInfo.h"

#include <vector>

/// A pack on the page of the fund's buyers, in a row as goals have them.
class ActivityNumberPackPartItem : public engine::Component
{
    COMPONENT(ActivityNumberPackPartItem, engine::Component)

public:
    /// The pack has a row in the table.
    void ShowItem(const ActivityGrowthFundItem& page, const ActivityGrowthFundSubItem& pack);
    void HideItem();

private:
    void UpdateBtnState() const;
    void ClickGetBtnEvent() const;

    GrowthFundRewardCfgHelper::Pointer m_row;
    std::vector<TagItemInfo> m_rewards;
    int32_t m_BuyCount = 0;
    bool m_isTaken = false;
};
