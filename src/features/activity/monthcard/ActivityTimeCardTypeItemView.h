#pragma once

#include "activity/centre/IActivityItemView.h"
#include "activity/monthcard/ActivityTimeCardTypeItem.h"

/// Sells the month cards, for the player or a friend.
class ActivityTimeCardTypeItemView : public ActivityItemView<ActivityTimeCardTypeItem>
{
public:
    ActivityTimeCardTypeItemView();

private:
    void OnBind() override;
    void Refresh() override;

    void ShowNormalCard(const ActivityTimeCardTypeSubItemCfg& card) const;
    void ShowExtrCard(const ActivityTimeCardTypeSubItemCfg& card) const;
};
