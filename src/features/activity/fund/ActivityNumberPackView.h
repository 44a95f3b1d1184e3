#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/fund/ActivityFundPageView.h"
#include "activity/fund/ActivityNumberPackPartItem.h"

/// Lists the packs for everybody when enough players have bought the fund.
class ActivityNumberPackView : public ActivityFundPageView
{
public:
    ActivityNumberPackView();
    void HideAllSubItem() override;

private:
    void ShowList() override;

    ActivityRows<ActivityNumberPackPartItem> m_packs{ActivityUtil::commonSubItemTemplatePath};
};
