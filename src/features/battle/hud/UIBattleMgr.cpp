/*
 * Stands between the fight and its screen: TellView and TellBar pass a call to the current view,
 * or drop it when there is none. A battle runs Init, ShowBattleView and InitBattleView, then its
 * rounds, and ends with Clean. UpdateBattle counts the clock down and compares the hero's magic
 * with what was last shown. Timeouts and plot checks leave as events through UIEventMgr. The pause
 * is a flag that keeps TimeScale's Pause and Resume paired, however often either is asked for.
 */
#include "battle/hud/UIBattleMgr.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleKinds.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/hud/BattleDownView.h"
#include "battle/hud/CameraMgr.h"
#include "battle/hud/DefaultBattleView.h"
#include "battle/hud/DropBoxMgr.h"
#include "battle/hud/UIUnitMgr.h"
#include "battle/hud/UIUnitsView.h"
#include "battle/units/BattleScenceHelper.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "core/TimeScale.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "engine/ui/UIRoot.h"

#include <cmath>
#include <utility>

namespace
{

/// From the last bar of a boss to the first they take turns; the closing one is behind them.
constexpr const char* CyclingBars[] = {"ect_blood_BOSS_bar_01", "ect_blood_BOSS_bar_02", "ect_blood_BOSS_bar_03"};
constexpr const char* ClosingBar = "ect_blood_BOSS_bar";

BattleInfo& Info()
{
    return Battle::Current().info;
}

} // namespace

UIBattleMgr& UIBattleMgr::Instance()
{
    static UIBattleMgr instance;
    return instance;
}

// Tests the tracked reference, not the raw interface pointer: once the view is destroyed
// m_viewObject is empty, while m_BattleView would still hold the old address. Reach the view
// through this method, not through the member.
IBattleView* UIBattleMgr::View() const
{
    return m_viewObject ? m_BattleView : nullptr;
}

Character* UIBattleMgr::GetBoss() const
{
    return m_Boss.Get();
}

Character* UIBattleMgr::GetSummon() const
{
    return m_SummonUnit.Get();
}

// P comes from the method's signature and A from the call, deduced apart, so an argument may
// convert to the parameter's type, which one shared pack would refuse.
template <class... P, class... A>
void UIBattleMgr::TellView(void (IBattleView::*call)(P...), A&&... arguments) const
{
    if (IBattleView* const view = View())
    {
        (view->*call)(std::forward<A>(arguments)...);
    }
}

template <class... P, class... A>
void UIBattleMgr::TellBar(void (BattleDownView::*call)(P...), A&&... arguments) const
{
    if (BattleDownView* const bar = DownView())
    {
        (bar->*call)(std::forward<A>(arguments)...);
    }
}

BattleDownView* UIBattleMgr::DownView() const
{
    return View() ? &View()->GetDownView() : nullptr;
}

// --- the life of a battle

void UIBattleMgr::Init(const CopyCfg* level)
{
    InitData(level);
    _isBattleFinish = false;
    // From FINISH on, EnableUI refuses to switch the controls back on; Init clears the flag for
    // the next battle.
    Battle::Current().events.Register(BattleEvent::FINISH,
                                      [this]
                                      {
                                          _isBattleFinish = true;
                                          DropBoxMgr::Instance().ResultAllDropItem();
                                      });
}

void UIBattleMgr::InitData(const CopyCfg* level)
{
    m_isEnabled = false;
    m_IsFullMagic = false;
    checkTimeTriggerPlotDelta = 0; // the same fight meets its plots at the same moments
    if (!level)
    {
        return;
    }
    // The limit comes from the level's first wave: level 1001 looks up "1001_1". Without a level
    // or such a wave, BattleTime keeps its earlier value.
    if (const auto wave = BattleHelper::Instance().GetCfg(std::to_string(level->levelID) + "_1"))
    {
        Info().BattleTime = wave->time;
    }
}

void UIBattleMgr::ShowBattleView()
{
    const auto& screen = BattleKinds::Of(Info().LevelType).screen;
    m_BattleView = screen ? screen() : DefaultBattleView::ShowView();
    // Casts across from the interface to the view's UIBaseView part, whose life can be followed.
    // It has to come before EnableUI, which goes through View() and would otherwise do nothing.
    m_viewObject = dynamic_cast<UIBaseView*>(m_BattleView);
    uiUnitsView = UIUnitMgr::ShowUIUnitsView();
    SetUICameraOn(true);
    EnableUI();
}

void UIBattleMgr::InitBattleView()
{
    // The round is not counted yet here, hence the + 1: with CurrentRound 0 of 3 the title gets 1
    // and 3. OnRoundBegin runs after the count and passes 1 as it is.
    TellView(&IBattleView::UpdateTitleRound, Info().CurrentRound + 1, Info().TotalRound);
    initBattleTime();
}

// Lists one sprite for each bar of the boss plus the closing one: a count of 5 gives 01, 02, 03,
// 01, 02 and the closing bar, six in all. With no boss or a count under 1 the closing bar stands
// alone.
void UIBattleMgr::ChangeBossHp()
{
    if (!Info().IsBossMode)
    {
        return;
    }
    const Character* const boss = Battle::Current().units.GetBoss();
    const int32_t count = boss ? boss->GetHpCount() : 0;
    if (count < 1)
    {
        engine::Log::Error("Boss Hp Count Should not be zero or under zero !!!");
    }
    std::vector<std::string>& bars = Info().m_BossHpSpriteList;
    bars.clear();
    for (int32_t i = 0; i < count; ++i)
    {
        bars.emplace_back(CyclingBars[static_cast<size_t>(i) % std::size(CyclingBars)]);
    }
    bars.emplace_back(ClosingBar);
}

void UIBattleMgr::InitBoss()
{
    const UnitRefs& monsters = Battle::Current().units.GetMonsterList();
    if (!monsters.empty())
    {
        m_Boss = monsters.front();
    }
}

void UIBattleMgr::FollowBoss()
{
    Character* const next = Battle::Current().units.GetBoss();
    // The switch waits until the followed boss is dead and another one has been named. The bar
    // list is then rebuilt, because the next boss may have another count of bars.
    if (m_Boss && m_Boss->IsDie() && next && next != m_Boss.Get())
    {
        m_Boss = next;
        ChangeBossHp();
    }
}

void UIBattleMgr::OnRoundBegin()
{
    TellView(&IBattleView::UpdateTitleRound, Info().CurrentRound, Info().TotalRound);
    // Other kinds let one clock run on through the rounds. A fresh clock stands still until
    // StartTimeCount.
    if (BattleKinds::Of(Info().LevelType).hasClockForEachRound)
    {
        initBattleTime();
    }
    RefreshUI();
}

void UIBattleMgr::HideBattleUIView(bool hide2DCamera)
{
    if (View())
    {
        DeactivedAllIconButton(); // the tip about a full button goes with it
        View()->HideView();
        if (hide2DCamera)
        {
            SetUICameraOn(false);
        }
        DisableUI();
    }
}

// A battle may end while paused, or with the 2D camera switched off by HideBattleUIView, so both
// are put back. TimeScale would otherwise stay paused into whatever follows.
void UIBattleMgr::Clean()
{
    EndPause();
    SetUICameraOn(true);
    m_BattleView = nullptr;
}

// --- the view

void UIBattleMgr::ActiveBattleView(BattleViewType type)
{
    if (View())
    {
        ShowBattleView();
        SetViewMode(type);
    }
}

void UIBattleMgr::EnableUI()
{
    if (!_isBattleFinish && View())
    {
        m_isEnabled = true;
        View()->EnableUI();
    }
}

void UIBattleMgr::DisableUI()
{
    m_isEnabled = false;
    TellView(&IBattleView::DisableUI);
}

void UIBattleMgr::HidePauseButton()
{
    TellView(&IBattleView::HidePauseButton);
}

void UIBattleMgr::ShowPauseButton()
{
    TellView(&IBattleView::ShowPauseButton);
}

void UIBattleMgr::SwitchUI()
{
    m_IsFullMagic = false; // the new button is still dark
    TellView(&IBattleView::SwitchUI);
}

void UIBattleMgr::RefreshUI()
{
    TellBar(&BattleDownView::RefreshUI);
}

void UIBattleMgr::SetViewMode(BattleViewType type)
{
    TellView(&IBattleView::SetViewMode, type);
}

void UIBattleMgr::SetDropTipState(bool hasDropTip)
{
    TellView(&IBattleView::SetDropTipState, hasDropTip);
}

void UIBattleMgr::SetBattleWorldShown(bool isShown)
{
    PlayerMgr& units = Battle::Current().units;
    isShown ? units.ShowAllUnits() : units.HideAllUnits();
    isShown ? BattleScenceHelper::ShowScenesBuilding() : BattleScenceHelper::HideScenesBuilding();
    if (CameraMgr* const rig = CameraMgr::Instance())
    {
        rig->Owner()->SetActive(isShown);
    }
}

void UIBattleMgr::AddUIChild(engine::SceneObject& object) const
{
    if (uiUnitsView)
    {
        UIUtility::AddChildToTarget(uiUnitsView->Owner(), &object);
    }
}

engine::Camera* UIBattleMgr::GetUICamera()
{
    const engine::UIRoot* const root = engine::UIRoot::Current();
    return root ? root->Owner()->GetInSubtree<engine::Camera>(true) : nullptr;
}

void UIBattleMgr::SetUICameraOn(bool isOn)
{
    if (engine::Camera* const camera = GetUICamera())
    {
        camera->SetEnabled(isOn);
    }
}

engine::SceneObject* UIBattleMgr::GetUIItemDropBox() const
{
    return View() ? View()->GetUIItemDropBox() : nullptr;
}

engine::SceneObject* UIBattleMgr::GetUIItemMagic() const
{
    const BattleDownView* const bar = DownView();
    return bar ? bar->GetUIItemMagic() : nullptr;
}

// --- rounds and the clock

int32_t UIBattleMgr::getCurrentRound()
{
    return Info().RoundIndex();
}

bool UIBattleMgr::IsLastRound()
{
    return Info().CurrentRound == Info().TotalRound;
}

void UIBattleMgr::initBattleTime()
{
    SetRestTime(Info().BattleTime);
    m_EnableCountDown = false;
    checkTimeTriggerPlotDelta = 0; // or the same fight would go another way after this one
    TellView(&IBattleView::SetBattleTime, m_RestTime);
}

void UIBattleMgr::SetRestTime(int32_t seconds)
{
    m_RestTime = m_LastRestTime = static_cast<float>(seconds);
}

void UIBattleMgr::RecoverTimeCount()
{
    constexpr float Low = 20;
    constexpr float Full = 90;
    // A nearly spent clock goes up to 90 seconds: 15 becomes 90, while 21 stays 21. The countdown
    // itself is not switched on here.
    if (m_RestTime <= Low)
    {
        m_RestTime = Full;
    }
}

void UIBattleMgr::UpdateBattle()
{
    UpdateBattleTime();
    UpdateMagicPoint();
}

void UIBattleMgr::UpdateBattleTime()
{
    if (!m_EnableCountDown)
    {
        return;
    }
    // The end is looked for before this frame's time is taken off: with 0.01 left and a frame of
    // 0.02 the time falls to -0.01, and the next call sets it to 0 and raises CheckTimesUp. The
    // countdown stops before the event, so a listener that starts a new clock is not overridden.
    if (m_RestTime <= 0)
    {
        m_RestTime = m_LastRestTime = 0;
        m_EnableCountDown = false;
        UIEventMgr::Raise(BattleEnums::eBattleStatus::CheckTimesUp);
        return;
    }
    m_RestTime -= engine::Clock::FrameTime();
    if (std::abs(m_RestTime - m_LastRestTime) > 1)
    {
        TellView(&IBattleView::SetBattleTime, m_RestTime);
    }
    UpdateTimedPlots();
}

void UIBattleMgr::UpdateTimedPlots()
{
    constexpr float SecondsBetweenPlots = 0.5f;
    checkTimeTriggerPlotDelta += engine::Clock::FrameTime();
    // Time over the half second is dropped: frames of 0.2 raise the event on the third, at 0.6,
    // and counting starts again from 0.
    if (checkTimeTriggerPlotDelta > SecondsBetweenPlots)
    {
        checkTimeTriggerPlotDelta = 0;
        UIEventMgr::Raise(PlotPlayMgrEnum::CheckTimeTriggerPlot);
    }
}

void UIBattleMgr::PauseGame()
{
    if (!std::exchange(m_isPause, true))
    {
        TimeScale::Pause();
    }
}

void UIBattleMgr::RecoverGame()
{
    EndPause();
}

void UIBattleMgr::ExitGame()
{
    // Outside a pause this does nothing, so it has to be called before anything that ends the
    // pause, such as Clean.
    if (m_isPause)
    {
        EndPause();
        TimeScale::EndSpeeds();
    }
}

void UIBattleMgr::EndPause()
{
    if (std::exchange(m_isPause, false))
    {
        TimeScale::Resume();
    }
}

// --- the magic weapon

Character* UIBattleMgr::GetMainHero()
{
    Character* const hero = Battle::Current().units.GetMainPlayer();
    return hero && !hero->IsDie() ? hero : nullptr;
}

bool UIBattleMgr::IsEquipMagic() const
{
    const Character* const hero = GetMainHero();
    return hero && hero->Force().FightForceMagicCfg;
}

// Sends the gauge to the bar in steps: from 0.50 shown, 0.53 is left alone and 0.56 is drawn. The
// initial -1 makes the first reading differ enough to be drawn. Nothing is sent while a monster is
// entering; later calls can catch up because they compare with the last value shown.
void UIBattleMgr::UpdateMagicPoint()
{
    constexpr float SmallestStep = 0.05f;
    BattleDownView* const bar = DownView();
    const Character* const hero = GetMainHero();
    if (!bar || !hero || Battle::Current().statusPool.AnyMonsterEntering())
    {
        return;
    }
    const float magic = hero->Force().MagicPercent;
    if (std::abs(magic - m_MagicPercent) > SmallestStep)
    {
        m_MagicPercent = magic;
        bar->UpdateMagicUI(magic);
    }
    // The button follows the flag, not the step above, so a rise from 0.97 to 1 still lights it.
    // It lights at exactly 1, and the flag lets a change through once instead of on every frame.
    if (m_IsFullMagic && magic < 1)
    {
        m_IsFullMagic = false;
        bar->DeactiveMagicButton(true);
    }
    else if (!m_IsFullMagic && magic == 1)
    {
        m_IsFullMagic = true;
        bar->ActiveMagicButton();
    }
}

float UIBattleMgr::GetMagicPoint() const
{
    const Character* const hero = GetMainHero();
    return hero ? hero->Force().MagicPercent : 0;
}

void UIBattleMgr::FullMagicPoint() const
{
    if (Character* const hero = GetMainHero())
    {
        hero->fightForceControl->UpdateMagic(1.0f);
    }
}

void UIBattleMgr::StartMagicTime()
{
    TellBar(&BattleDownView::StartMagicTime);
}

void UIBattleMgr::UpdateMagicTime(int32_t seconds)
{
    TellBar(&BattleDownView::UpdateMagicTime, seconds);
}

void UIBattleMgr::CloseMagicTime()
{
    TellBar(&BattleDownView::CloseMagicTime);
}

void UIBattleMgr::SpurtMagicEnergy(Character& dying)
{
    TellBar(&BattleDownView::SpurtMagicEnergy, dying);
}

void UIBattleMgr::ActiveSummonMagic(Character& summon)
{
    m_SummonUnit = &summon;
    TellBar(&BattleDownView::ShowMagicUI);
}

void UIBattleMgr::DeactiveSummonMagic()
{
    m_SummonUnit = nullptr;
    TellBar(&BattleDownView::HideMagicUI);
}

void UIBattleMgr::DeactivedAllIconButton()
{
    TellBar(&BattleDownView::DeactivedAllIconButton);
    // With the flag cleared, UpdateMagicPoint lights the button again if the gauge is still full.
    m_IsFullMagic = false;
}

// --- units and drops

void UIBattleMgr::HandleMainCharDeadUI()
{
    TellBar(&BattleDownView::HandleMainCharDeadUI);
}

void UIBattleMgr::HandleHeroDeadUI(Character& hero)
{
    TellBar(&BattleDownView::HandleHeroDeadUI, hero);
}

void UIBattleMgr::UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>& heroes, bool isShown)
{
    TellBar(&BattleDownView::UpdataHeroComponentShow, heroes, isShown);
}

void UIBattleMgr::AddDropCount(int32_t total, int32_t count)
{
    TellView(&IBattleView::SetDropBoxCount, total);
    TellView(&IBattleView::AddDropFloatTip, count);
}

// Only the floating tip turns negative: when 3 are lost and 7 remain, the box shows 7 and the tip
// gets -3.
void UIBattleMgr::ReduceDropCount(int32_t total, int32_t count)
{
    AddDropCount(total, -count);
}
