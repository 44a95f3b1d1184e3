#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

/// The days of the month with their rewards, and the reward for a number of days.
class UISign : public UIBaseView
{
    COMPONENT(UISign, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UISign;

    void RefreshView();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { RefreshView(); }

    void RefreshDays();
    void RefreshReward();
    void ScrollToNextDay();
    /// The child at that place, made when it isn't there; or none.
    SceneObject* CellOf(Grid& grid, int32_t place, const char* templatePath);
};
