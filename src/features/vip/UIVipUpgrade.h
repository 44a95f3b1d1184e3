#pragma once

#include "ui/UIBaseView.h"

/// Tells what the VIP level gives that the player has just reached.
class UIVipUpgrade : public UIBaseView
{
    COMPONENT(UIVipUpgrade, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::VipUpgrade;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};
