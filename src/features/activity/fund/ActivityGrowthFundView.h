#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/fund/ActivityFundPageView.h"
#include "activity/fund/ActivityGrowthFundPartItem.h"

/// Lists the gifts for the levels that the player reaches.
class ActivityGrowthFundView : public ActivityFundPageView
{
public:
    ActivityGrowthFundView();
    void HideAllSubItem() override;

private:
    void ShowList() override;

    ActivityRows<ActivityGrowthFundPartItem> m_gifts{"Assets/Prefab/UI/MainCity/Activity/Part_GrowthFundItem.prefab"};
};
