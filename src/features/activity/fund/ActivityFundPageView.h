#pragma once

#include "activity/centre/IActivityItemView.h"
#include "activity/fund/ActivityGrowthFundItem.h"

#include <string>

/// A page about the growth fund, with what it costs and the button that buys it.
class ActivityFundPageView : public ActivityItemView<ActivityGrowthFundItem>
{
protected:
    /// The mark of the shared title shows that the player has bought it.
    ActivityFundPageView(std::string contentTemplate, std::string boughtMark);

    /// What the page lists, each time anew.
    virtual void ShowList() = 0;

private:
    void OnBind() override;
    void Refresh() override;
    void UpdateViewState() const;
    void ClickBuyBtnEvent() const;

    const std::string m_boughtMark;
};
