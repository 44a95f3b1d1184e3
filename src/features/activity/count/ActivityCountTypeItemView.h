#pragma once

#include "activity/centre/ActivityTiers.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/count/ActivityCountTypeItem.h"

/// Shows the goals of a tab's activities: first those whose gift can be claimed, last those whose gift was.
class ActivityCountTypeItemView : public ActivityItemView<ActivityCountTypeItem>
{
public:
    ActivityCountTypeItemView();
    void HideAllSubItem() override;

private:
    void Refresh() override;

    ActivityTiers m_tiers;
};
