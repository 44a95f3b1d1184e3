#pragma once

#include "activity/centre/IActivityItemView.h"
#include "activity/rebate/ChargeRebateItem.h"

/// Tells when, what and how, and leads to where gold is charged.
class ActivityRechargeRebateView : public ActivityItemView<ChargeRebateItem>
{
public:
    ActivityRechargeRebateView();

private:
    void OnBind() override;
    void Refresh() override;
};
