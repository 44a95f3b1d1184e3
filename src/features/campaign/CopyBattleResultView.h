/*
 * Holds the two result panels, of which one is active at a time, and the buttons below them.
 * Callers first pass the base info and the three callbacks, then call UpdateWinView or
 * UpdateLoseView.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <functional>

class BattleResultEffect;
struct BattleClearingData;
struct CopyCfg;

/// The win and the lose screen of CopyBattleResultLogic.
class CopyBattleResultView : public UIBaseView
{
    COMPONENT(CopyBattleResultView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::BattleResultView;
    using Action = std::function<void()>;

    void SetBaseInfo(bool canReplay, bool hasStars);
    // Callbacks are only stored here and reach the buttons in ShowButtons; one that is set later
    // doesn't change buttons already shown.
    void SetReplayCallback(Action onClick) { m_replay = std::move(onClick); }
    void SetHurtValueCallback(Action onClick) { m_hurtValue = std::move(onClick); }
    void SetContinueCallback(Action onClick) { m_continue = std::move(onClick); }

    /// Seconds of game time from now, unless the screen is hidden before.
    void SetUpdateEvent(float seconds, Action act);

    void UpdateWinView(const CopyCfg& level, const BattleClearingData& result);
    void UpdateLoseView();
    // Judged by the active panel, so it means something only after one of the two updates.
    bool ShowsWin() const { return m_WinPanel->IsActive(); }

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnHideView() override;

    void ShowGains();
    void ShowStars(int32_t count);
    void ShowItems(const CopyCfg& level, const BattleClearingData& result);
    void ShowButtons();
    void CentreButtons() const;
    void ShowButton(const char* path, bool isShown, const Action& onClick) const;

    Ref<SceneObject> m_WinPanel;
    Ref<SceneObject> m_LosePanel;
    Ref<Grid> m_HeroContainer;
    Ref<Grid> m_ItemListLeft;   // scrolls
    Ref<Grid> m_ItemListCenter; // for a few
    Ref<BattleResultEffect> effectController;

    bool replayBtnShow = false;
    // Set by UpdateWinView from the player's open features, not by SetBaseInfo.
    bool hurtValueBtnShow = false;
    bool starPanelShow = false;
    Action m_replay;
    Action m_hurtValue;
    Action m_continue;
};
