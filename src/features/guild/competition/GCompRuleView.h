#pragma once

#include "ui/UIBaseView.h"

class GCompRuleView : public UIBaseView
{
    COMPONENT(GCompRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompRule;

    /// Shows the chosen rules from their beginning.
    void UpdateView();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};
