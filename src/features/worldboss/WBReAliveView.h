#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "ui/UIBaseView.h"

#include <cstdint>

/// The player has fallen to the world boss: he waits, or pays.
class WBReAliveView : public UIBaseView
{
    COMPONENT(WBReAliveView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::WB_ReAliveView;

    void SetCountDownText(int64_t seconds) const;
    /// Until he pays by himself; 0 when he doesn't.
    void SetReliveBtnText(int32_t seconds) const;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;
};

/// How long the player is dead before the world boss. Meanwhile the lobby is grey.
class WBReAliveLogic : public PSingleton<WBReAliveLogic>
{
public:
    /// For who enters the lobby.
    void checkReAlive();
    bool IsAlive() const { return reliveTime < 1; }
    void ClickReAliveBtn() const;
    /// Pays for it.
    void ConfirmReAive() const;
    /// He won't pay by himself,
    void CancelAutoReliveTime();
    /// and now he will, after a while.
    void InitReliveTime();
    void CloseView() const;
    void GrayScene(bool isGray) const;
    void TimerUpdate();

private:
    /// None while it can't be seen.
    static WBReAliveView* OpenWindow();
    void checkReliveBtnText(const WBReAliveView& window);
    /// From now on his seconds are counted.
    void InitEvent();

    int32_t autoReliveTime = 0; // seconds until he pays
    int64_t reliveTime = 0;     // seconds until he lives again
    RemovalActions m_timer;
};
