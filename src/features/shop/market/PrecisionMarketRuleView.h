/*
 * Declares a popup that holds no state: its whole content arrives as a string in the view data.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <string>

class PrecisionMarketRuleView : public UIBaseView
{
    COMPONENT(PrecisionMarketRuleView, UIBaseView)

public:
    static constexpr ViewID Id{1001}; // above those that scripts know
    using Data = std::string;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
