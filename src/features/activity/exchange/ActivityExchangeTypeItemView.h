#pragma once

#include "activity/centre/ActivityRows.h"
#include "activity/centre/IActivityItemView.h"
#include "activity/exchange/ActivityExchangeSubItemComponent.h"

/// Shows the exchanges: first those that the player can make now, last those that he has made as often as he may.
class ActivityExchangeTypeItemView : public ActivityItemView<ActivityExchangeTypeItem>
{
public:
    ActivityExchangeTypeItemView();
    void HideAllSubItem() override;

private:
    void Refresh() override;

    ActivityRows<ActivityExchangeSubItemComponent> m_exchanges{ActivityUtil::exchangeSubItemTemplatePath};
};
