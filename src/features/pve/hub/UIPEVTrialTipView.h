#pragma once

#include "pve/TrialRecord.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

class PartItemIcon;

/// What a closed trial brings, and when it opens.
class UIPEVTrialTipView : public UIBaseView
{
    COMPONENT(UIPEVTrialTipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPVETrialTipView;

    /// None when it can't be shown.
    static UIPEVTrialTipView* Show();
    void UpdateView(const TrialRecord& record);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;

    void parseReward(const std::string& items);
    void resetReward();

    std::vector<Ref<PartItemIcon>> goods;
};
