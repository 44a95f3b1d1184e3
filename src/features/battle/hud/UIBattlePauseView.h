#pragma once

#include "ui/UIBaseView.h"

#include <functional>

/// The fight stands still: go on, switch sound and camera effects, or leave.
class UIBattlePauseView : public UIBaseView
{
    COMPONENT(UIBattlePauseView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattlePause;

    static UIBattlePauseView* Show();
    /// Once the window has closed by its button.
    void SetContinueBtnEvent(std::function<void()> event) { continueBtnEvent = std::move(event); }

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void onContinuePressed();
    void OnSoundSwitchPressed() const;
    void OnCameraSwitchPressed() const;
    void onExitBattlePressed();
    void ShowSoundState() const;
    void ApplyCameraEffectState() const;
    void HideCameraSwitch() const;

    std::function<void()> continueBtnEvent;
};
