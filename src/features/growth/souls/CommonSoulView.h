/*
 * Declares the popup for exchanging souls, which redraws on CommonSoulEvents and leaves the hero
 * and the picked count to CommonSoulLogic.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

class PartItemIcon;

/// The window of CommonSoulLogic.
class CommonSoulView : public UIBaseView
{
    COMPONENT(CommonSoulView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CommonSoul;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void UpdateView() const;
    void SetChoiceCount() const;
    /// The counts change at its end.
    void ExhangeSuccEffect();
    void ShowSoul(PartItemIcon& icon, int32_t item) const;

    // Both icons are made in OnBindViewElements, and UpdateView uses them without a check.
    Ref<PartItemIcon> partSoul;
    Ref<PartItemIcon> partHero;
};
