#pragma once

#include "ui/UIBaseView.h"

#include <functional>

enum class eSpecialItemId : int32_t;

/// Inspirations: for coins or gold the player's blows hurt the world boss more.
class WBInspireView : public UIBaseView
{
    COMPONENT(WBInspireView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_InspireView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override { UpdataView(); }

    void BindOffer(const std::string& path, eSpecialItemId currency);
    void UpdataView() const;
};

struct WBInspireLogic
{
    static void Show();
    /// Whoever lacks the money is led to more of it.
    static void BuyBuff(eSpecialItemId currency, const std::function<void()>& onBought);
};
