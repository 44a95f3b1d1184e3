/*
 * Declares a trial window that adds power, drops and enemies to TrialIntroView and narrows its
 * rule for sweeps.
 */
#pragma once

#include "pve/hub/TrialIntroView.h"

#include <cstdint>

/// The window of PVETrialIntroLogic.
class UIPVETrialIntroView : public TrialIntroView
{
    COMPONENT(UIPVETrialIntroView, TrialIntroView)

public:
    static constexpr ViewID Id = ViewID::UIPVETrialIntro;

    // Tells the base under which paths of this window's template the texts and the sweeps are
    // found.
    UIPVETrialIntroView() : TrialIntroView({.texts = "offset/Info/", .sweeps = "offset/SweepPanel"}) {}

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void ShowLevel(const CopyCfg& level) override;
    bool MaySweep() const override;

    void ShowDrops(int32_t level) const;
    void ShowEnemies(int32_t level) const;
    void OnBtnClickEnter() const;
};
