#pragma once

#include "ui/UIBaseView.h"

#include <string>

class PartItemIcon;

/// The dialog of FragmentBuyLogic.
class FragmentBuyView : public UIBaseView
{
    COMPONENT(FragmentBuyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FragmentBuy;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void RefreshCount();

    Ref<PartItemIcon> m_item;
    std::string m_buyText; // of the button, while there is something left
};
