#pragma once

#include "battle/hud/BattleDownView.h"
#include "battle/hud/IBattleView.h"
#include "ui/UIBaseView.h"

/// What all battle screens share: the bar with the buttons, and the steps of clock and gauge. What a mode's screen
/// doesn't have does nothing.
class BattleScreen : public UIBaseView, public IBattleView
{
    COMPONENT(BattleScreen, UIBaseView)

public:
    void EnableUI() override;
    void DisableUI() override;
    void HideView() override;
    int32_t GetLayer() const override { return Owner()->GetLayer(); }
    BattleDownView& GetDownView() override { return m_DownView; }
    void SetBattleTime(float) override {}
    void SwitchUI() override { m_DownView.SwitchUI(); }
    void HidePauseButton() override {}
    void ShowPauseButton() override {}
    void SetViewMode(BattleViewType) override {}
    void SetDropBoxCount(int32_t) override {}
    void AddDropFloatTip(int32_t) override {}
    void SetDropTipState(bool) override {}
    void AddChildToView(SceneObject& child) override;
    SceneObject* GetUIItemDropBox() const override { return nullptr; }
    void UpdateTitleRound(int32_t, int32_t) override {}

protected:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
    void OnUpdate() override;

private:
    BattleDownView m_DownView;
};
