#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// The window of WakenPieceExchangeLogic.
class WakenPieceExchangeView : public UIBaseView
{
    COMPONENT(WakenPieceExchangeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WakenPieceExchangeView;

    /// What the player can pay with.
    void ShowPieces();
    void ShowPage();
    void SetRefreshTime(const std::string& text);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnHideView() override;
};
