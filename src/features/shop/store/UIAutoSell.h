#pragma once

#include "ui/UIBaseView.h"

/// Offers to sell the items that exist only for that; see StoreMgr::checkAutoSell.
class UIAutoSell : public UIBaseView
{
    COMPONENT(UIAutoSell, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIAutoSellView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};
