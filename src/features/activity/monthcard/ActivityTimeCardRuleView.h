#pragma once

#include "activity/monthcard/ActivityTimeCardTypeCfg.h"
#include "ui/UIBaseView.h"

/// The rules of the month cards.
class ActivityTimeCardRuleView : public UIBaseView
{
    COMPONENT(ActivityTimeCardRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ActivityTimeCardRuleView;

    /// Opens them where those of the card begin, or at their top.
    static void Show(MonthCardType card);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void ScrollRuleView(MonthCardType card) const;
};
