#pragma once

#include "activity/centre/ActivityTiers.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/daily/ActivityDailyTypeItem.h"

/// Shows what there is to do: first what is done, last what the player has taken the gift for.
class ActivityDailyTypeItemView : public ActivityItemView<ActivityDailyTypeItem>
{
public:
    ActivityDailyTypeItemView();
    void HideAllSubItem() override;

private:
    void Refresh() override;

    ActivityTiers m_tiers;
};
