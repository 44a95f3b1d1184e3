#pragma once

#include "activity/centre/IActivityItemView.h"
#include "activity/rate/ActivityRateTypeItem.h"

/// Announces better rates: what is better, when, and the way there.
class ActivityRateTypeItemView : public ActivityItemView<ActivityRateTypeItem>
{
public:
    ActivityRateTypeItemView();

private:
    void OnBind() override;
    void Refresh() override;
};
