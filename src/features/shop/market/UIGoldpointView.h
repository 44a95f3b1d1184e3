#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <deque>
#include <vector>

namespace MainService
{
class TagCfgBuyCoin;
}

/// The gold hand's window: what the next purchase costs and brings, and those that were made here.
class UIGoldpointView : public UIBaseView
{
    COMPONENT(UIGoldpointView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GoldPoint;
    using Purchase = MainService::TagCfgBuyCoin;

    UIGoldpointView();
    ~UIGoldpointView() override;

    void ShowPurchase(const Purchase& purchase);
    /// One after another.
    void ShowPurchases(const std::vector<Purchase>& purchases);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnUpdate() override;

    void UpdateShow();
    void UpdateButtons(int32_t left);
    void AddToList(const Purchase& purchase);
    void PlayEffect(const Purchase& purchase);
    void ScrollToNewest();
    void ShowNext();

    std::deque<Purchase> m_buyList; // still to be shown
    float m_untilNext = 0;          // seconds
};
