/*
 * Runs the wait after the player's death and lets him buy his way out of it. checkReAlive works
 * out the remaining seconds from the server's time, greys the scene, opens the window and starts a
 * one-second timer, which lowers the counts. Waiting and paying end alike: reliveTime falls below
 * 1, the grey is lifted and the window closes. The counts belong to the singleton, so they run on
 * even while the window is not showing.
 */
#include "worldboss/WBReAliveView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "functional/RealTimeCounter.h"
#include "lobby/SaloonMgr.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBBattleReadyViewLogic.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBTables.h"

COMPONENT_TYPE(WBReAliveView) {}

// --- the window

void WBReAliveView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone; // it closes by itself: no way back may lead to it
    Property().colliderEvent = [] {};
}

void WBReAliveView::OnBindViewElements()
{
    OnClick("BtnReAlive", [] { WBReAliveLogic::Instance().ClickReAliveBtn(); });
}

void WBReAliveView::OnShowView()
{
    Find<Label>("Diamonds")->SetText(std::to_string(WBFightHelper::GetReliveCost()));
    // Only the plain text for now; checkReAlive puts in the countdown once ShowView has returned
    // the window.
    SetReliveBtnText(0);
}

void WBReAliveView::OnHideView()
{
    // Tied to hiding, so that it happens whether the wait ran out or the player paid.
    WBBattleReadyViewLogic::Instance().ReliveNotify();
}

void WBReAliveView::SetCountDownText(int64_t seconds) const
{
    Find<Label>("Time")->SetText(std::to_string(seconds));
}

void WBReAliveView::SetReliveBtnText(int32_t seconds) const
{
    Find<Label>("BtnReAlive/Label")
        ->SetText(seconds < 1 ? Text(TextKey::Revive) : Text(TextKey::ReviveIn) + std::to_string(seconds) + ")");
}

// --- death and revival

WBReAliveView* WBReAliveLogic::OpenWindow()
{
    auto* const window = UIManager::Instance().GetView<WBReAliveView>();
    return window && window->IsOnShowing() ? window : nullptr;
}

void WBReAliveLogic::checkReAlive()
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "checkReAlive");
    const auto boss = WBDataHolder::Instance().Get();
    const auto user = WBUserDataHolder::Instance().Get();
    // The user's record may still stem from an earlier boss, and its waiting time then says
    // nothing about this one.
    if (!boss || !user || user->bossVersion != boss->version)
    {
        return;
    }
    // Whole seconds, rounded towards zero: 12,900 ms left give 12, while 900 ms give 0, which
    // already counts as alive. A time that has passed gives 0 or less.
    reliveTime = (user->fightCdTime - TimeUtil::GetServerTime()) / TimeUtil::ONE_SECOND_MILLIS;
    if (IsAlive())
    {
        return;
    }
    GrayScene(true);
    if (auto* const window = UIManager::Instance().ShowView<WBReAliveView>())
    {
        window->SetCountDownText(reliveTime);
        checkReliveBtnText(*window);
    }
    InitEvent();
}

void WBReAliveLogic::InitEvent()
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "InitEvent");
    // Ends an earlier subscription first; with two of them running, each second would be counted
    // twice.
    m_timer.Run();
    m_timer += MultiTasks::RealTimeCounter::Subscribe([] { Instance().TimerUpdate(); }, TimeUtil::ONE_SECOND_MILLIS);
}

void WBReAliveLogic::GrayScene(bool isGray) const
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "GrayScene", isGray);
    SaloonMgr::DoGray(isGray);
}

void WBReAliveLogic::checkReliveBtnText(const WBReAliveView& window)
{
    const bool paysByItself = WBBattleReadyViewLogic::Instance().IsAutoRelive();
    // A countDownTime of 10 starts the button at 9. The default of 0 gives -1, which the button
    // shows as its plain text and TimerUpdate leaves unchanged.
    autoReliveTime = paysByItself ? static_cast<int32_t>(WBSettingCfgHelper::Settings().countDownTime) - 1 : 0;
    window.SetReliveBtnText(autoReliveTime);
}

void WBReAliveLogic::TimerUpdate()
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "TimerUpdate");
    // The subscription ends one tick after life has returned. This also catches a payment, which
    // sets reliveTime to 0 outside the timer, and it keeps the closing steps below from being
    // repeated.
    if (IsAlive())
    {
        m_timer.Run();
        return;
    }
    --reliveTime;
    autoReliveTime -= autoReliveTime > 0 ? 1 : 0;
    if (const WBReAliveView* const window = OpenWindow())
    {
        window->SetCountDownText(reliveTime);
        window->SetReliveBtnText(autoReliveTime);
    }
    if (IsAlive())
    {
        GrayScene(false);
        CloseView();
    }
}

void WBReAliveLogic::ClickReAliveBtn() const
{
    const auto user = WBUserDataHolder::Instance().Get();
    std::string question = FormatText(ChineseCfgHelper::Instance().GetString("WBConfirmReAlive"),
                                      WBFightHelper::GetReliveCost(), user ? user->cdBuyCount : 0);
    // If the configured text yields nothing, a general question without price or count takes its
    // place.
    if (question.empty())
    {
        question = Text(TextKey::AskToReviveNow);
    }
    UIMsgBox::Ask(question, [] { Instance().ConfirmReAive(); });
}

void WBReAliveLogic::ConfirmReAive() const
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "ConfirmReAive");
    const auto revive = [](const auto&)
    {
        // He revives only with the reply, and until then the wait goes on. The zero is set before
        // the window closes, so that IsAlive is already true when OnHideView passes on the news.
        Instance().reliveTime = 0;
        Instance().CloseView();
        Instance().GrayScene(false);
    };
    NetMsg_WorldBoss::Send(NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::BuyCD), revive);
}

void WBReAliveLogic::CancelAutoReliveTime()
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "CancelAutoReliveTime");
    // The button keeps its old text until the next tick writes it anew.
    autoReliveTime = 0;
}

void WBReAliveLogic::InitReliveTime()
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "InitReliveTime");
    if (const WBReAliveView* const window = OpenWindow())
    {
        checkReliveBtnText(*window);
    }
}

void WBReAliveLogic::CloseView() const
{
    SCRIPT_OVERRIDE("WBReAliveLogic", "CloseView");
    if (WBReAliveView* const window = OpenWindow())
    {
        window->Close();
    }
}
