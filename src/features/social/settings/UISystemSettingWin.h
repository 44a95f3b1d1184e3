#pragma once

#include "ui/UIBaseView.h"

/// What the player can switch on and off on this device: sounds, effects and reminders.
class UISystemSettingWin : public UIBaseView
{
    COMPONENT(UISystemSettingWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UISystemSettingWin;

    static UISystemSettingWin* Show();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    /// Turned off it greys the kinds of reminders, which keep their states.
    void SwitchPush(int32_t status);
};
