#pragma once

#include "activity/ActivityUtil.h"
#include "ui/UIBaseView.h"

/// What is in a chest, and a button to open it.
class ActivityLimitHeroRewardView : public UIBaseView
{
    COMPONENT(ActivityLimitHeroRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_LimitHeroChest;

    void UpdateView();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { UpdateView(); }
    void OnHideView() override;

    void SetReceiveButton(ActivityStatus status);
};
