#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

class PartItemIcon;

/// The dialog of BuyGoodsLogic. It stays until something has been bought.
class BuyGoodsView : public UIBaseView
{
    COMPONENT(BuyGoodsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BuyGoods;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void BindChange(const char* button, int32_t change);
    void RefreshCount();

    Ref<PartItemIcon> m_item;
};
