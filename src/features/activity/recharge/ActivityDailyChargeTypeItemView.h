/*
 * Declares a page that keeps its goal rows in m_tiers, which Refresh fills and HideAllSubItem
 * hides before the base class hides its own part.
 */
#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/recharge/ActivityDailyChargeTypeSubItemComponent.h"

/// Shows the goals in the table's order.
class ActivityDailyChargeTypeItemView : public ActivityItemView<ActivityDailyChargeTypeItem>
{
public:
    ActivityDailyChargeTypeItemView();
    void HideAllSubItem() override;

private:
    void Refresh() override;

    ActivityRows<ActivityDailyChargeTypeSubItemComponent> m_tiers{ActivityUtil::PartDailyChargeSubItenTemplatePath};
};
