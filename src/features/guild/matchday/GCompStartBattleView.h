/*
 * Declares the popup that runs count, start effect and battle request one after another; hiding it
 * cancels whatever call is still pending.
 */
#pragma once

#include "ui/UIBaseView.h"

/// Three seconds, then the fight begins.
class UIGCompStartBattleView : public UIBaseView
{
    COMPONENT(UIGCompStartBattleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompStartBattleView;

private:
    void InitViewProperty() override;
    void OnShowView() override;
    void OnHideView() override { CancelAllCalls(); }

    void ShowTime2StartEffect();
    void ShowStartBattleEffect();
    void StartBattle();
};
