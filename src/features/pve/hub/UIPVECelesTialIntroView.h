#pragma once

#include "pve/hub/TrialIntroView.h"

#include <cstdint>

/// A difficulty of a celestial trial before its battle. UIPVECelesTialIntroLogic leads through it.
class UIPVECelesTialIntroView : public TrialIntroView
{
    COMPONENT(UIPVECelesTialIntroView, TrialIntroView)

public:
    static constexpr ViewID Id = ViewID::UIPVECelesTialIntro;

    UIPVECelesTialIntroView() : TrialIntroView({.texts = "offset/", .sweeps = "SweepPanel"}) {}
    /// None when it can't be shown.
    static UIPVECelesTialIntroView* Show();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void ShowLevel(const CopyCfg& level) override;

    void ShowHeroes() const;
    void ShowBoss(int32_t level) const;
};
