/*
 * Runs the one-second clock behind the boss lobby and holds the player's two wishes, to fight and
 * to revive automatically. The buttons change the wishes; TimerUpdate counts down, asks
 * WBReAliveLogic for the revival and opens WBEmbattleLogic's view when the time has come. The
 * wishes live here and not in the screen, so they outlast its being hidden, but both counts stand
 * still meanwhile. Methods that change a wish redraw the buttons if the screen is open.
 */
#include "worldboss/WBBattleReadyViewLogic.h"

#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "maincity/MainCityOpenWindow.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "ui/UIManager.h"
#include "util/TimeUtil.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBBattleReadyView.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBEmbattleLogic.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBReAliveView.h"
#include "worldboss/WBTables.h"

namespace
{

int32_t CountDownTime()
{
    return static_cast<int32_t>(WBSettingCfgHelper::Settings().countDownTime);
}

} // namespace

void WBBattleReadyViewLogic::Show(const std::function<void(engine::SceneObject&)>& onOverlay)
{
    SCRIPT_OVERRIDE("WBBattleReadyViewLogic", "Show", onOverlay);
    if (const auto* const screen = UIManager::Instance().ShowView<WBBattleReadyView>())
    {
        onOverlay(screen->Overlay());
    }
    // Ends the timer of an earlier Show first. Two loops at once would take two seconds off the
    // counts for each one that passes.
    m_timer.Run();
    m_timer += MultiTasks::AsynUITask::RunLoop(1, [] { Instance().TimerUpdate(); });
}

void WBBattleReadyViewLogic::Update(const WBBattleReadyView& screen)
{
    if (autoRelive)
    {
        SetNextAutoReliveTime();
    }
    ShowAutomations(screen);
}

WBBattleReadyView* WBBattleReadyViewLogic::OpenScreen()
{
    // A view that exists but is hidden counts as none, so callers needn't check for it.
    auto* const screen = UIManager::Instance().GetView<WBBattleReadyView>();
    return screen && screen->IsOnShowing() ? screen : nullptr;
}

// --- what the player wishes

bool WBBattleReadyViewLogic::IsAutoFight() const
{
    SCRIPT_OVERRIDE_RESULT("WBBattleReadyViewLogic", "IsAutoFight");
    return autoFight;
}

bool WBBattleReadyViewLogic::IsAutoRelive() const
{
    SCRIPT_OVERRIDE_RESULT("WBBattleReadyViewLogic", "IsAutoRelive");
    return autoRelive;
}

void WBBattleReadyViewLogic::SetAutoFight()
{
    // Switching off takes effect at once and sends nothing. Switching on waits for the server's
    // consent, and until then the wish stays off.
    if (autoFight)
    {
        autoFight = false;
        ApplyAutoFight();
        return;
    }
    NetMsg_WorldBoss::Send(NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::ApplyAutoFight),
                           [](const auto&)
                           {
                               Instance().autoFight = true;
                               Instance().ApplyAutoFight();
                           });
}

void WBBattleReadyViewLogic::ApplyAutoFight()
{
    if (const WBBattleReadyView* const screen = OpenScreen())
    {
        // Runs after switching either way. The wish to revive is dropped with it, so the player
        // has to choose it anew, and the count to the fight starts from the full time.
        autoRelive = false;
        countDownTime = CountDownTime();
        ShowAutomations(*screen);
    }
}

void WBBattleReadyViewLogic::SetAutoRelive()
{
    if (autoRelive)
    {
        autoRelive = false;
        autoReliveTime = 0;
        // WBReAliveLogic keeps a time of its own, which has to be cancelled or started along with
        // the wish.
        WBReAliveLogic::Instance().CancelAutoReliveTime();
    }
    else
    {
        SetNextAutoReliveTime();
        WBReAliveLogic::Instance().InitReliveTime();
    }
    if (const WBBattleReadyView* const screen = OpenScreen())
    {
        ShowAutomations(*screen);
    }
}

void WBBattleReadyViewLogic::SetNextAutoReliveTime()
{
    autoRelive = true;
    autoReliveTime = CountDownTime();
}

void WBBattleReadyViewLogic::CancelAutoFight()
{
    SCRIPT_OVERRIDE("WBBattleReadyViewLogic", "CancelAutoFight");
    autoFight = autoRelive = false;
    countDownTime = 2;
    WBReAliveLogic::Instance().CancelAutoReliveTime();
    if (const WBBattleReadyView* const screen = OpenScreen())
    {
        ShowAutomations(*screen);
    }
}

void WBBattleReadyViewLogic::ReliveNotify()
{
    SCRIPT_OVERRIDE("WBBattleReadyViewLogic", "ReliveNotify");
    countDownTime = CountDownTime();
}

void WBBattleReadyViewLogic::Leave()
{
    WBReAliveLogic::Instance().CloseView();
    // Unlike CancelAutoFight this doesn't redraw the buttons, since the player is leaving the
    // screen.
    autoFight = autoRelive = false;
    MainCityOpenWindow::BackMainSceen({});
}

void WBBattleReadyViewLogic::ShowAutomations(const WBBattleReadyView& screen) const
{
    screen.ShowAutoFightTips(autoFight);
    screen.ShowAutoRelive(autoRelive);
}

// --- each second

void WBBattleReadyViewLogic::TimerUpdate()
{
    SCRIPT_OVERRIDE("WBBattleReadyViewLogic", "TimerUpdate");
    constexpr int32_t UpdateInterval = 5; // seconds

    // Goes on while the screen is hidden and may fall below 0, so the records are fetched on the
    // first tick after a return if the interval has passed.
    --nextUpdateTime;
    const auto boss = WBDataHolder::Instance().Get();
    // Comes before the check for the screen, so the wishes end with the boss even when nobody is
    // looking.
    if (boss && boss->state == WBState::SendAward)
    {
        autoFight = autoRelive = false;
    }
    const WBBattleReadyView* const screen = OpenScreen();
    if (!screen || !boss)
    {
        return;
    }
    checkFightStartCount(*screen, *boss);
    checkActiveEnd(*screen, *boss);
    if (boss->state == WBState::FightStart)
    {
        if (autoFight)
        {
            // One count moves at a time, the revival's first. With 2 seconds to the revival and 30
            // to the fight, two ticks bring the first to 0 and the third makes the other 29.
            // Neither falls below 0.
            int32_t& count = autoRelive && autoReliveTime > 0 ? autoReliveTime : countDownTime;
            count -= count > 0 ? 1 : 0;
        }
        checkReliveTimeUp();
        checkAutoFightTimeUp(*screen);
    }
    if (nextUpdateTime <= 0)
    {
        nextUpdateTime = UpdateInterval;
        // An empty lambda is still a callback: it makes RequestUpdate ask for a reply, where no
        // callback would send without one.
        NetMsg_WorldBoss::RequestUpdate([] {});
    }
}

void WBBattleReadyViewLogic::checkFightStartCount(const WBBattleReadyView& screen, const WBData& boss) const
{
    const int64_t left = boss.startTime - TimeUtil::GetServerTime();
    // Division drops the fraction: with a limit of 60, 60999 ms already shows and 61000 doesn't
    // yet. Negative times pass too, and that is what hides the count once the fight has begun.
    if (left / TimeUtil::ONE_SECOND_MILLIS <= WBSettingCfgHelper::Settings().beforeBattleCountTime)
    {
        screen.UpdateBeginTimeStr(left);
    }
}

void WBBattleReadyViewLogic::checkActiveEnd(const WBBattleReadyView& screen, const WBData& boss) const
{
    constexpr int64_t Notice = 5 * TimeUtil::ONE_SECOND_MILLIS; // to be read before he is led out

    const int64_t left = boss.endTime - TimeUtil::GetServerTime();
    // The tips show from 999 ms before the end to 4999 ms after it; from 5000 ms after it the
    // player is led out.
    if (left > -Notice && left < TimeUtil::ONE_SECOND_MILLIS)
    {
        screen.ShowEndTips();
    }
    else if (left <= -Notice && !WBDataHolder::Instance().isFightState()) // else the server will soon tell
    {
        WBMainViewLogic::CheckAndEnterFightReadyView();
    }
}

void WBBattleReadyViewLogic::checkReliveTimeUp() const
{
    // Asks at 1 and not at 0: the running count passes 1 in a single tick but rests at 0, where
    // the request would be repeated every second.
    if (autoRelive && autoReliveTime == 1 && !WBReAliveLogic::Instance().IsAlive())
    {
        WBReAliveLogic::Instance().ConfirmReAive();
    }
}

void WBBattleReadyViewLogic::checkAutoFightTimeUp(const WBBattleReadyView& screen) const
{
    if (!autoFight || !WBReAliveLogic::Instance().IsAlive())
    {
        return;
    }
    // Shows the whole wait: 10 seconds to the fight and 5 left of the revival's count make 15.
    screen.SetAutoBattleCountDownText(countDownTime + (autoRelive ? autoReliveTime : 0));
    const auto user = WBUserDataHolder::Instance().Get();
    // Both the count and the server's cooldown must be over. The count rests at 0, so a longer
    // cooldown is checked again each second. No user record counts as no cooldown.
    if (countDownTime < 1 && (!user || user->fightCdTime <= TimeUtil::GetServerTime()))
    {
        WBEmbattleLogic::ShowView();
    }
}
