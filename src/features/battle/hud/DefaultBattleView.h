#pragma once

#include "battle/hud/BattleScreen.h"

#include <cstdint>
#include <string>

/// The screen of most battles: clock, waves, drops, the boss's life, and the bar with the buttons.
class DefaultBattleView : public BattleScreen
{
    COMPONENT(DefaultBattleView, BattleScreen)

public:
    static constexpr ViewID Id = ViewID::BattleNormalView;

    /// None when there is no such view.
    static DefaultBattleView* ShowView();

    void SetBattleTime(float seconds) override;
    void SwitchUI() override;
    void HidePauseButton() override { Find("pause")->SetActive(false); }
    void ShowPauseButton() override { Find("pause")->SetActive(true); }
    void SetViewMode(BattleViewType type) override;
    void SetDropBoxCount(int32_t count) override;
    /// Only of losses, when the level tells of them.
    void AddDropFloatTip(int32_t count) override;
    void SetDropTipState(bool hasDropTip) override { m_hasDropTip = hasDropTip; }
    SceneObject* GetUIItemDropBox() const override { return Find("Goods"); }
    void UpdateTitleRound(int32_t current, int32_t total) override;

private:
    void OnBindViewElements() override;
    void OnUpdate() override;

    void ShowPartsForBoss() const;
    void ShowMagic() const;
    void CloseMagic() const;
    SceneObject* MagicBanner(const std::string& effect) const;

    bool m_hasDropTip = false;
};
