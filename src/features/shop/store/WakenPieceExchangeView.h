#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// The window of WakenPieceExchangeLogic.
class WakenPieceExchangeView : public UIBaseView
{
    COMPONENT(WakenPieceExchangeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WakenPieceExchangeView;

    /// The present page, and what the player can pay with.
    void Refresh();
    void SetRefreshTime(const std::string& text);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnHideView() override;
};
