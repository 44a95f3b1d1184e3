#pragma once

#include "ui/UIBaseView.h"

/// The portraits that the player owns. A tap chooses one.
class UIChooseHeadWin : public UIBaseView
{
    COMPONENT(UIChooseHeadWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIChooseHeadWin;

    static UIChooseHeadWin* Show();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    Ref<Grid> m_UIGrid;
};
