#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/rank/ActivityRankReward.h"
#include "activity/rank/ActivityRankTypeItem.h"

/// Shows what the places of a ranking bring, and the player's own one.
class ActivityRankTypeItemView : public ActivityItemView<ActivityRankTypeItem>
{
public:
    ActivityRankTypeItemView();
    void HideAllSubItem() override;

private:
    void OnBind() override;
    void Refresh() override;

    void UpdateRankInfo() const;

    ActivityRows<ActivityRankReward> m_places{ActivityUtil::rankTypeSubItemTemplatePath};
};
