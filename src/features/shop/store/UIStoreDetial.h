#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <utility>

class PartItemIcon;
struct BaseItemCfg;

/// What a store's commodity is, what it costs, and which of the player's heroes could use it.
class UIStoreDetial : public UIBaseView
{
    COMPONENT(UIStoreDetial, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIStoreDetailView;

    void SetButtonBuyCommodityCallback(std::function<void()> buy) { OnClick("offset/BtnBuy", std::move(buy)); }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowCommodity();
    void ShowTexts(const BaseItemCfg& item);
    void ShowHeroes(int32_t item);

    Ref<PartItemIcon> m_Item;
};
