/*
 * Declares the popup for a sweep's rewards, which keeps no data itself and draws what UpdateView
 * is given.
 */
#pragma once

#include "ui/UIBaseView.h"

struct UIMagicFamSweepViewData;

/// What a sweep has brought.
class UIMagicFamSweepView : public UIBaseView
{
    COMPONENT(UIMagicFamSweepView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicSweepReward;

    void UpdateView(const UIMagicFamSweepViewData& data) const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
};
