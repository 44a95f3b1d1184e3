#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "maincity/BattleBtnAniCfg.h"

namespace engine
{
class Label;
class TweenAlpha;
class TweenPosition;
} // namespace engine
class UIBaseModeFramework;

/// The bubble at the main screen's battle button, for a player who does nothing.
class BattleBtnTip
{
public:
    explicit BattleBtnTip(const UIBaseModeFramework& view);

    /// Chooses what to say next to a player of this level.
    void ReChooseBattleBtnAniCfg();
    /// The player did something: he is left alone for a while.
    void ReSetPopupTime();
    /// Once a frame.
    void Update();
    /// A bubble that shows stays where it is.
    void CancelPopupAnimate() { m_actionCanclePopupAnimate(); }

private:
    void Popup();

    engine::Ref<engine::SceneObject> m_bubble;
    engine::Ref<engine::TweenAlpha> m_fadeIn;
    engine::Ref<engine::TweenPosition> m_moveAway;
    engine::Ref<engine::Label> m_text;

    BattleBtnAniCfgHelper::Pointer m_battleBtnAniCfg;
    float m_popupDelayCal = 0; // seconds without a click
    bool m_showingPopup = false;
    RemovalAction m_actionCanclePopupAnimate;
};
