/*
 * Declares a popup for the rules and, apart from it, the static entry that opens it, so callers
 * need not name the view.
 */
#pragma once

#include "ui/UIBaseView.h"

/// The rules of the random bosses.
class RBRuleView : public UIBaseView
{
    COMPONENT(RBRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RBRuleView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

struct RBRuleLogic
{
    static void Show();
};
