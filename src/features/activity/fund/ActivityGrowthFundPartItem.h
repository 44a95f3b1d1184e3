#pragma once

#include "activity/fund/ActivityGrowthFundItem.h"
#include "engine/scene/Component.h"

/// A gift on the page of the growth fund.
class ActivityGrowthFundPartItem : public engine::Component
{
    COMPONENT(ActivityGrowthFundPartItem, engine::Component)

public:
    /// The gift has a row in the table.
    void ShowItem(const ActivityGrowthFundItem& page, const ActivityGrowthFundSubItem& gift);
    void HideItem() {}

    void OnWake() override;

private:
    void UpdateBtnState(bool isTaken) const;
    void ClickCanGetBtnEvent() const;

    GrowthFundGiftCfgHelper::Pointer m_row;
    ActivityCfgGoods m_reward;
    bool m_bought = false;
};
