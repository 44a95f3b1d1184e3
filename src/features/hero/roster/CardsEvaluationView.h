#pragma once

#include "ui/UIBaseView.h"

/// Explains the grades of heroes. All that it says stands in its template.
class CardsEvaluationView : public UIBaseView
{
    COMPONENT(CardsEvaluationView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CardsEvaluationView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};
