/*
 * Drives one battle from its opening to its teardown. Start resets the shared battle state and
 * loads the stage of the first round; from then on the events registered in the constructor move
 * the battle forward, while Update looks for its end. The two checkers turn events into
 * m_battleStatus, and CheckEnd turns a final status into a Settle event. Derived modes hook in
 * through the virtual methods and have to call SetCheckers before those events arrive, because the
 * handlers use both checkers directly.
 */
#include "battle/flow/PorcessModeBase.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/flow/BattleCheckers.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/BattleObjectPreLoader.h"
#include "battle/flow/BattleRateControlLogic.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/flow/PorcessBase.h"
#include "battle/flow/ProcessManager.h"
#include "battle/flow/ResultDataControl.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/flow/StageControl.h"
#include "battle/flow/StageEffectMgr.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/rules/DefaultDamageMode.h"
#include "battle/skills/MagicMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceHandle.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitEffectControl.h"
#include "campaign/CopyCfgHelper.h"
#include "core/PSingleton.h"
#include "core/SoundManager.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "maincity/MainCityOpenWindow.h"
#include "tables/battle/BattleTables.h"
#include "tables/battle/skillEffect.h"

using BattleEnums::eBattleStatus;

PorcessModeBase::PorcessModeBase(Battle& battle) : m_battle(battle)
{
    // The handlers capture this, so the mode has to live as long as these events can be raised.
    battle.events.Register(DirectlyWinEvent, [this] { DirectlyWin(); });
    battle.events.Register(BattleEvent::BEGIN, [this] { BeginBattle(); });
    battle.events.Register(BattleEvent::ROUND_BEGIN, [this] { RoundBegin(); });
    battle.events.Register(BattleEvent::OUT_BATTLE, [this] { OutBattle(); });
    battle.events.Register(eBattleStatus::CheckTimesUp, [this] { TimesUp(); });
}

PorcessModeBase::~PorcessModeBase() = default;

void PorcessModeBase::AddProcess(std::unique_ptr<PorcessBase> process)
{
    m_listProcess.push_back(std::move(process));
}

void PorcessModeBase::SetCheckers(std::unique_ptr<IBattleStatusChecker> status,
                                  std::unique_ptr<IBattleTimeUpChecker> timeUp)
{
    m_statusChecker = std::move(status);
    m_timeUpChecker = std::move(timeUp);
}

// --- the battle opens

void PorcessModeBase::Start()
{
    // Runs before the resets and the stage loading, so the rules for damage and results that a
    // derived mode picks are in place for both.
    OnStart();
    BattleHooks::Instance().resetCamera();
    m_battle.statistics.Reset();
    m_battle.units.Reset();
    m_battle.stageEffects.Reset();
    m_battle.statusPool.Reset();
    // CurrentRound is raised only later, in RoundBegin, so the coming round is one higher: with 0
    // stored, this loads round 1.
    InitConfig(m_battle.info.CurrentRound + 1);
    InitExtModule();
    BattleEventControl::Ready(m_battle);
}

void PorcessModeBase::OnStart()
{
    m_battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>());
    m_battle.resultData.SetMode(std::make_unique<DefaultResultData>());
}

void PorcessModeBase::InitConfig(int32_t round)
{
    const int32_t level = m_battle.info.CopyID;
    m_CopyCfg = CopyCfgHelper::Instance().GetCopyCfg(level);
    StageControl::ChangeStageConfig(m_battle, level, round);
}

void PorcessModeBase::InitExtModule()
{
    StageControl::ChangeStageCamera(m_battle.info.CopyID, m_battle.info.CurrentRound + 1);
}

void PorcessModeBase::BeginBattle()
{
    // Arms the single Settle of CheckEnd for this battle.
    m_haveCheckEnd = false;
    InitBeginData();
    m_statusChecker->StartEventCheck();
    CONFIG_battle::stage::UnLoad();
    BattleObjectPreLoader::LoadFinish();
    // No monster stands in the field and no later round could bring one, so the player is sent
    // back to the main city through a delayed event instead of from within this handler.
    if (m_battle.units.GetMonsterList().empty() && !m_statusChecker->HasNextRound())
    {
        engine::Log::Error("Nobody could be made to fight against in level {}", m_battle.info.CopyID);
        m_battle.events.RegisterForDelay(0, [] { MainCityOpenWindow::BackMainSceen({}); });
    }
}

void PorcessModeBase::InitBeginData()
{
    // The level may have no config; the HUD is then left as it is.
    if (m_CopyCfg)
    {
        BattleHooks::Instance().initHud(*m_CopyCfg);
    }
}

// --- its rounds

void PorcessModeBase::RoundBegin()
{
    const BattleHooks& hooks = BattleHooks::Instance();
    for (const ePlayerCamp camp : {ePlayerCamp::Me, ePlayerCamp::Enemy})
    {
        for (Character* unit : m_battle.units.GetUnitListByCamp(camp, false))
        {
            hooks.initUnitUI(*unit);
        }
    }
    hooks.initBoss();
    // Raised after the units and the boss got their UI but before the hooks below, so onRoundBegin
    // and OnRoundBegin see the number of the round that starts.
    ++m_battle.info.CurrentRound;
    hooks.onRoundBegin();
    FightForceHandle::Check(m_battle);
    BattleEventControl::RunForBattle();
    OnRoundBegin();
}

void PorcessModeBase::OutBattle()
{
    m_battle.info.RecordBattleTotalTime();
    // The verdict is kept as well as raised: CheckEnd reads it again on later frames to time the
    // settlement.
    m_battleStatus = m_statusChecker->OutBattleEventCheck();
    if (m_battleStatus == eBattleStatus::TriggerRunForBattle)
    {
        BattleEventControl::RunForBattle();
    }
    UIEventMgr::Raise(m_battleStatus);
}

void PorcessModeBase::TimesUp()
{
    // Time can run out while CheckEnd still holds a decided battle; the win or loss must not be
    // overwritten then.
    if (!IsDecided())
    {
        m_battleStatus = m_timeUpChecker->Check();
    }
}

bool PorcessModeBase::IsDecided() const
{
    return m_battleStatus == eBattleStatus::Win || m_battleStatus == eBattleStatus::Lose;
}

void PorcessModeBase::DirectlyWin()
{
    for (Character* enemy : m_battle.units.GetUnitListByCamp(ePlayerCamp::Enemy, false))
    {
        enemy->DestroyUnit();
        m_battle.units.RemoveUnit(*enemy);
    }
    m_battle.info.IsBossDead = true;
    // Settles without touching m_battleStatus, so the hold time of CheckEnd plays no part here.
    UIEventMgr::Raise(eBattleStatus::ImmedSettle, eBattleStatus::Win);
}

// --- every frame

void PorcessModeBase::Update()
{
    // Units move first, so a result they bring about is seen by CheckEnd in the same frame.
    m_battle.units.OnUpdate();
    CheckEnd();
}

void PorcessModeBase::AlwaysUpdate()
{
    m_battle.stageEffects.OnUpdate();
}

void PorcessModeBase::CheckEnd()
{
    constexpr float OutBattleWinHoldTime = 2;
    constexpr float OutBattleLoseHoldTime = 1;
    const float holdTime = m_battleStatus == eBattleStatus::Win ? OutBattleWinHoldTime : OutBattleLoseHoldTime;
    // Counts unscaled time, so a slowed game does not stretch the wait. With frames of 0.5 seconds
    // a win is held for four calls, until the count is 2, and settles on the fifth. TimesUp is not
    // a decision and skips the wait.
    if (IsDecided() && m_outBattleHoldTimeCount < holdTime)
    {
        m_outBattleHoldTimeCount += engine::Clock::UnscaledFrameTime();
        return;
    }
    // Update can be called again after this, so the flag keeps Settle from being raised twice.
    if (!m_haveCheckEnd && (IsDecided() || m_battleStatus == eBattleStatus::TimesUp))
    {
        m_haveCheckEnd = true;
        UIEventMgr::Raise(eBattleStatus::Settle, m_battleStatus);
    }
}

// --- it is left

void PorcessModeBase::OnEnd()
{
    // Drops the queued phases before the units and teams go. The caller has to hold the mode
    // meanwhile, as the lines below still use it.
    m_battle.processes.Clear();
    m_battle.magic.Clean();
    m_battle.units.CleanAllUnit();
    SoundManager::Instance().Clean();
    BattleRateControlLogic::Clean();
    m_battle.unitEffects.Clean();
    m_battle.info.Clean();
    m_battle.waves.Clean();
    m_battle.teams.Clean();
    m_battle.plots.TurnBattle();
    m_battle.End();
    BattleHooks::Instance().closeBattleMask();
    BattleHooks::Instance().cleanHud();
    CONFIG_battle::monsterAI::UnLoad();
    CONFIG_battle::skillEffect::UnLoad();
    BattleSingletonPool::Clean();
}
