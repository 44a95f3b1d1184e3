/*
 * Closes a fight against the world boss in two steps: a tip that says how it ended, then a window
 * with the damage done and the coins earned. WBFightEndLogic keeps the end type, because the
 * window's button needs it later to choose between the main screen and the next fight. In an
 * automatic fight a countdown takes the place of the click, and it starts only when the window's
 * opening animation has finished.
 */
#include "worldboss/WBFightEndView.h"

#include "battle/Battle.h"
#include "battle/hud/HurtInfoView.h"
#include "battle/hud/UIBattleTips.h"
#include "battle/units/MonsterTables.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "maincity/MainCityOpenWindow.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "worldboss/WBBattleReadyViewLogic.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBTables.h"

COMPONENT_TYPE(WBFightEndView) {}

// --- how it ended, and where it leads

void WBFightEndLogic::Show(WBFightEndType type, const std::string& killer)
{
    SCRIPT_OVERRIDE("WBFightEndLogic", "Show", type, killer);
    constexpr float TipSeconds = 2;

    endType = type;
    const auto showResult = [] { UIManager::Instance().ShowView<WBFightEndView>(); };
    switch (type)
    {
    case WBFightEndType::BattleTimeUp:
        UIBattleTips::ShowTimeUp(TipSeconds);
        break;
    case WBFightEndType::ActivityOver:
        UIBattleTips::ShowActiveEnd(TipSeconds);
        break;
    case WBFightEndType::OtherKillBoss:
        // The killer's name is free text from another player, so it is escaped to keep the label
        // from reading it as markup.
        UIBattleTips::ShowKilled(TipSeconds, getBossName(), engine::Label::Escape(killer));
        break;
    case WBFightEndType::KillBoss:
        UIBattleTips::ShowFinalBlow(TipSeconds);
        break;
    default:
        // BeKilled has no tip of its own, so its window comes without the delay.
        return showResult();
    }
    Battle::Current().events.RegisterForDelay(TipSeconds, showResult); // nobody sees it who has left meanwhile
}

std::string WBFightEndLogic::getBossName()
{
    const auto boss = WBDataHolder::Instance().Get();
    const auto monster = boss ? MonsterCfgMgr::GetById(boss->monsterCfgId) : nullptr;
    return monster ? monster->name : Text(TextKey::WorldBoss);
}

void WBFightEndLogic::OnNextBtnCallback() const
{
    // Rests on the order of WBFightEndType: from ActivityOver on the boss is gone, so the way
    // leads to the main screen. BeKilled and BattleTimeUp come before it and lead to another
    // fight. A new value has to be put on the right side of that border.
    if (endType >= WBFightEndType::ActivityOver)
    {
        MainCityOpenWindow::BackMainSceen({});
        return;
    }
    UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
    WBMainViewLogic::CheckAndEnterFightReadyView();
}

// --- the window

void WBFightEndView::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().colliderEvent = [] {};
}

void WBFightEndView::OnBindViewElements()
{
    OnClick("Win/ToIndex", [] { WBFightEndLogic::Instance().OnNextBtnCallback(); });
    OnClick("Win/hurtValuButton",
            [this]
            {
                // Both steps count: without the automatic fight UpdateNextBtnInternal won't start
                // a countdown if the animation is still running, and CancelCalls ends one that has
                // already begun.
                WBBattleReadyViewLogic::Instance().CancelAutoFight();
                CancelCalls("NextCount"); // he reads on
                UpdateNextBtnText(0);
                HurtInfoLogic::ShowView();
            });
}

void WBFightEndView::OnShowView()
{
    constexpr float UntilShown = 3.5f; // seconds

    const auto known = WBUserDataHolder::Instance().Get();
    // Without a record from the server the window shows zeros.
    const WBUserData user = known ? *known : WBUserData();
    Find<Label>("Win/TotalHarm/Harm")->SetText(std::to_string(user.totalHurt));
    Find<Label>("Win/CurHarm/Harm")->SetText(std::to_string(user.lastHurt));
    Find<Label>("Win/Reward")->SetText(std::to_string(user.lastAwardCoin));
    UpdateNextBtnText(0);
    // The labels are filled while the window's content is hidden; EnterAnimation brings it up
    // later.
    Find("Win")->SetActive(false);
    CallLater(
        UntilShown, [this] { EnterAnimation(); }, "Enter");
}

void WBFightEndView::OnHideView()
{
    // A countdown that outlived the window would still call OnNextBtnCallback and take the player
    // away from wherever he is.
    CancelAllCalls();
}

void WBFightEndView::EnterAnimation()
{
    Find("Win")->SetActive(true);
    auto* const tween = Find<TweenScale>("Win/BG");
    tween->ResetToStart();
    tween->onFinished.Add([this] { UpdateNextBtnInternal(); }, true);
    tween->PlayForward();
}

void WBFightEndView::UpdateNextBtnInternal()
{
    if (!WBBattleReadyViewLogic::Instance().IsAutoFight())
    {
        return;
    }
    m_loopTime = static_cast<int32_t>(WBSettingCfgHelper::Settings().countDownTime);
    // From 5 the button shows 4, 3, 2 and 1; the tick that reaches 0 puts the plain text back and
    // goes on.
    CallRepeatedly("NextCount", 1, 1,
                   [this]
                   {
                       UpdateNextBtnText(--m_loopTime);
                       if (m_loopTime < 1)
                       {
                           // Cancelled before going on, since another tick would count to -1 and
                           // call OnNextBtnCallback a second time.
                           CancelCalls("NextCount");
                           WBFightEndLogic::Instance().OnNextBtnCallback();
                       }
                   });
}

void WBFightEndView::UpdateNextBtnText(int32_t seconds) const
{
    Find<Label>("Win/ToIndex/Label")
        ->SetText(seconds < 1 ? Text(TextKey::NextStep) : Text(TextKey::NextStepIn) + std::to_string(seconds) + ")");
}
