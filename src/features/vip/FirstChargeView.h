#pragma once

#include "ui/UIBaseView.h"

#include <functional>

/// What the first charge brings, and the way to it.
class FirstChargeView : public UIBaseView
{
    COMPONENT(FirstChargeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FirstCharge;

    void CloseView(std::function<void()> onClick) const { OnClick("offset/Btn_close", std::move(onClick)); }
    void ViewBtnClick(std::function<void()> onClick) const { OnClick("offset/BtnRecharge", std::move(onClick)); }
    /// The button follows how the player stands with the reward.
    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitUIView() override;
    void OnShowView() override;
    void OnHideView() override;

    void InitRewards() const;
};
