#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/retrieval/ActivityRetrieveRewardItem.h"

/// Lists what the player can have back, in one of the two offers.
class ActivityRetrieveRewardView : public ActivityItemView<ActivityRetrieveRewardSynItem>
{
public:
    ActivityRetrieveRewardView();
    void HideAllSubItem() override;

private:
    void OnBind() override;
    void BindOffer(const char* path, RetrieveRewardType type);
    void Refresh() override;

    RetrieveRewardType m_type = RetrieveRewardType::Perfect;
    ActivityRows<ActivityRetrieveRewardItem> m_rows{ActivityUtil::PartRetrieveRewardItemTemplatePath};
};
