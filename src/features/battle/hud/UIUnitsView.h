#pragma once

#include "ui/UIBaseView.h"

/// The layer of the units' bars and labels, below the battle's own screen.
class UIUnitsView : public UIBaseView
{
    COMPONENT(UIUnitsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_BattleUnits;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override {}
};
