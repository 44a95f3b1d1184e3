#pragma once

#include "ui/UIBaseView.h"

/// The dialog of UseTreasureBoxLogic. It closes when the last box is open.
class UIUseTreasureBoxView : public UIBaseView
{
    COMPONENT(UIUseTreasureBoxView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_UseTreasureBox;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void Refresh();
};
