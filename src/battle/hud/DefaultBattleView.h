#pragma once

#include "battle/hud/BattleDownView.h"
#include "battle/hud/IBattleView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

/// The screen of most battles: clock, waves, drops, the boss's life, and the bar with the buttons.
class DefaultBattleView : public UIBaseView, public IBattleView
{
    COMPONENT(DefaultBattleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleNormalView;

    /// None when there is no such view.
    static DefaultBattleView* ShowView();

    void EnableUI() override;
    void DisableUI() override;
    void HideView() override;
    int32_t GetLayer() const override { return Owner()->GetLayer(); }
    BattleDownView& GetDownView() override { return m_DownView; }
    void SetBattleTime(float seconds) override;
    void SwitchUI() override;
    void HidePauseButton() override { Find("pause")->SetActive(false); }
    void ShowPauseButton() override { Find("pause")->SetActive(true); }
    void SetViewMode(BattleViewType type) override;
    void SetDropBoxCount(int32_t count) override;
    /// Only of losses, when the level tells of them.
    void AddDropFloatTip(int32_t count) override;
    void SetDropTipState(bool hasDropTip) override { m_hasDropTip = hasDropTip; }
    void AddChildToView(SceneObject& child) override;
    SceneObject* GetUIItemDropBox() const override { return Find("Goods"); }
    void UpdateTitleRound(int32_t current, int32_t total) override;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
    void OnUpdate() override;

    void ShowPartsForBoss() const;
    void ShowMagic() const;
    void CloseMagic() const;
    SceneObject* MagicBanner(const std::string& effect) const;

    BattleDownView m_DownView;
    bool m_hasDropTip = false;
};
