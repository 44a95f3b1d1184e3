#pragma once

#include "ui/UIBaseView.h"

/// The rewards for score in the peak arena. PeakArenaScoreRewardLogic opens it.
class PeakArenaScoreRewardView : public UIBaseView
{
    COMPONENT(PeakArenaScoreRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::PeakArenaScoreReward;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateView() const;
};
