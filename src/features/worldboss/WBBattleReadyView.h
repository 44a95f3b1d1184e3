#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

/// The screen of the lobby before the world boss: how he fares, who has hurt him most, and what the player can do while
/// he waits.
class WBBattleReadyView : public UIBaseView
{
    COMPONENT(WBBattleReadyView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_BattleView;

    /// For what belongs over the figures.
    SceneObject& Overlay() const { return *Find("offset/UnitUIs"); }

    void ShowAutoFightTips(bool isOn) const;
    void ShowAutoRelive(bool isOn) const;
    /// Until his next fight; 0 shows nothing.
    void SetAutoBattleCountDownText(int32_t seconds) const;
    /// Until the first one. Below 0 it has begun.
    void UpdateBeginTimeStr(int64_t milliseconds) const;
    void ShowEndTips() const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void OnShowView() override;
    void OnViewFirstStartFinish() override;
    void OnHideView() override;

    void UpdateView() const;
    /// Away from the figures, or back.
    void TranformRankUI();

    bool cover = true; // the ranking lies over the lobby
};

/// Stands in the lobby's scene: opens the screen, and brings the boss and the figures.
class WBReadyStartComponent : public engine::Component
{
    COMPONENT(WBReadyStartComponent, engine::Component)

public:
    void OnWake() override;
};
