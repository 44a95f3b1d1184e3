/*
 * Counts the seconds in which the player does nothing and then shows the chosen remark in a
 * bubble, which starts to move away after a while. Nothing happens until ReChooseBattleBtnAniCfg
 * has found a row. The showing flag stays set even after the bubble has moved, so there is one
 * bubble until ReSetPopupTime starts the wait again.
 */
#include "maincity/BattleBtnTip.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIBaseModel.h"
#include "ui/UIExtensions.h"

namespace
{

constexpr float Milliseconds = 1000; // in a second

} // namespace

BattleBtnTip::BattleBtnTip(const UIBaseModeFramework& view)
    : m_bubble(view.FindNamed("MainviewNotice")), m_fadeIn(view.FindNamed<engine::TweenAlpha>("MainviewNotice")),
      m_moveAway(view.FindNamed<engine::TweenPosition>("TweenMainviewNotice")),
      m_text(view.FindNamed<engine::Label>("LabelMainviewNotice"))
{
}

void BattleBtnTip::ReChooseBattleBtnAniCfg()
{
    m_battleBtnAniCfg = BattleBtnAniCfgHelper::RandomFor(GameData::MainRole()->Level());
}

void BattleBtnTip::ReSetPopupTime()
{
    m_popupDelayCal = 0;
    // Stops the pending move first, or it could start on a bubble that has already been put back.
    m_actionCanclePopupAnimate();
    // A new remark is chosen only if the last one was shown; a click during the wait keeps it and
    // just restarts the count.
    if (std::exchange(m_showingPopup, false))
    {
        m_moveAway->SetEnabled(false);
        m_moveAway->ResetToStart();
        m_bubble->SetActive(false);
        m_fadeIn->SetEnabled(false);
        ReChooseBattleBtnAniCfg();
    }
}

void BattleBtnTip::Update()
{
    if (!m_battleBtnAniCfg || m_showingPopup)
    {
        return;
    }
    m_popupDelayCal += engine::Clock::FrameTime();
    // With a DelayTime of 3000 the bubble comes in the first frame after more than 3 seconds.
    if (m_popupDelayCal * Milliseconds > static_cast<float>(m_battleBtnAniCfg->DelayTime))
    {
        Popup();
    }
}

void BattleBtnTip::Popup()
{
    m_showingPopup = true;
    m_text->SetText(m_battleBtnAniCfg->TipContent);
    m_bubble->SetActive(true);
    UITweenerExtension::playTween(m_fadeIn.Get());
    // The task holds a reference to the tween and not this object, and checks it, since the view
    // may be gone when the time is up.
    m_actionCanclePopupAnimate =
        MultiTasks::AsynUITask::Run(static_cast<float>(m_battleBtnAniCfg->CycleTime) / Milliseconds,
                                    [moveAway = m_moveAway]
                                    {
                                        if (moveAway)
                                        {
                                            moveAway->SetEnabled(true);
                                        }
                                    });
}
