#pragma once

#include "pve/TrialRecord.h"
#include "ui/UIBaseView.h"

/// What a closed trial brings, and when it opens.
class UIPEVTrialTipView : public UIBaseView
{
    COMPONENT(UIPEVTrialTipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPVETrialTipView;

    /// None when it can't be shown.
    static UIPEVTrialTipView* Show();
    void UpdateView(const TrialRecord& record) const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};
