#pragma once

#include "ui/UIBaseView.h"

/// The gift for time on line that the player is waiting for, and the next one.
class ActivityOnlineGiftView : public UIBaseView
{
    COMPONENT(ActivityOnlineGiftView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_OnlineGift;

    /// Closes the window when there is no gift left.
    void UpdateView();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void UpdateCD() const;
};
