/*
 * Declares the discount page, whose rows live in m_goods: Refresh fills them, and HideAllSubItem
 * hides them before the base class does its own part.
 */
#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/discount/ActivityDailyDiscountComponent.h"

/// Shows the goods in the server's order.
class ActivityDailyDiscountTypeItemView : public ActivityItemView<ActivityDailyDiscountTypeItem>
{
public:
    ActivityDailyDiscountTypeItemView();
    void HideAllSubItem() override;

private:
    void Refresh() override;

    ActivityRows<ActivityDailyDiscountComponent> m_goods{ActivityUtil::dailyDiscountSubItemTemplatePath};
};
