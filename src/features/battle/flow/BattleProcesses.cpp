/*
 * Holds the stages of a battle as processes, from making the units to handing over the result.
 * Each registers for events in its constructor and asks for its turn with Request(): the opening
 * stages and the fight on READY, the run on RUNFOR_BATTLE, the settlement on Settle or
 * ImmedSettle. Work is done in Begin() and Running(), and a stage is over once its state is set to
 * end. They share the Battle, where info.IsDecided stops the fight from looking for an outcome.
 */
#include "battle/flow/BattleProcesses.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/flow/BattleCheckers.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/StageEnterMgr.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/TeamMembersGenerateFactory.h"
#include "battle/units/UnitEffectControl.h"

#include <utility>

using BattleEnums::eBattleStatus;
using BattleEnums::eUnitBattleStatus;

// Both openings call this from End(), once the units are on the stage.
static void ShowHud()
{
    const BattleHooks& hooks = BattleHooks::Instance();
    hooks.showBattleView();
    hooks.initBattleView();
    hooks.changeBossHp();
}

// --- ProcessBeginBattle

ProcessBeginBattle::ProcessBeginBattle(Battle& battle) : PorcessBase(ProcessPriority::beginBattle), m_battle(battle)
{
    battle.events.Register(BattleEvent::READY, [this] { Request(); });
}

// Makes the units but leaves them hidden for the entering stages. BEGIN is raised after that, so
// its handlers find the units in place. It all fits into one call, so the stage ends itself here.
void ProcessBeginBattle::Begin()
{
    m_battle.magic.Init();
    TeamMembersGenerateControl::General(m_battle, m_battle.info.SceneType);
    m_battle.units.HideAllUnits();
    BattleEventControl::Begin(m_battle);
    SetProcessState(EnumProcessState::end);
}

// --- ProcessPrologreBeginBattle

ProcessPrologreBeginBattle::ProcessPrologreBeginBattle(Battle& battle)
    : PorcessBase(ProcessPriority::beginBattle), m_battle(battle)
{
    // The units are made as soon as READY comes, not in Begin(), so they exist, hidden, before
    // this stage has its turn.
    battle.events.Register(BattleEvent::READY,
                           [this]
                           {
                               m_battle.magic.Init();
                               TeamMembersGenerateControl::General(m_battle, m_battle.info.SceneType);
                               m_battle.units.HideAllUnits();
                               Request();
                           });
}

void ProcessPrologreBeginBattle::Begin()
{
    m_battle.units.ShowAllUnits();
    SetProcessState(EnumProcessState::end);
}

// Does the work of two other stages: BEGIN, which ProcessBeginBattle raises, then the HUD and the
// first round, as in ProcessEnterRoles::End().
void ProcessPrologreBeginBattle::End()
{
    PorcessBase::End();
    BattleEventControl::Begin(m_battle);
    ShowHud();
    BattleEventControl::RoundBegin(m_battle);
}

// --- ProcessBossEnter

ProcessBossEnter::ProcessBossEnter(Battle& battle) : PorcessBase(ProcessPriority::bossEnter), m_battle(battle)
{
    battle.events.Register(BattleEvent::READY, [this] { Request(); });
}

void ProcessBossEnter::Begin()
{
    m_boss = m_battle.info.IsBossMode ? m_battle.units.GetBoss() : nullptr;
    const UnitList units = m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false);
    // Without a boss who has an enter skill there is nothing to watch, and the stage ends at once.
    // The test for an empty list also protects front() below.
    if (units.empty() || !m_boss || !m_boss->skillControl->GetSkillBox()->GetEnterSkill())
    {
        SetProcessState(EnumProcessState::end);
        return;
    }
    // The first unit speaks for the whole side. If it is hidden already, this stage neither hides
    // nor shows anyone.
    m_areUnitsHidden = units.front()->IsHide;
    if (!m_areUnitsHidden)
    {
        m_battle.units.HideMutilUnits(units);
    }
    m_hasActed = false;
    SetProcessState(EnumProcessState::running);
}

// The first call only sets m_hasActed and returns. Later calls wait while the boss has his
// entering status; then our units come back, if this stage hid them, and it ends.
void ProcessBossEnter::Running()
{
    // He begins with his first own frame, unless his model lacks the action.
    if (!std::exchange(m_hasActed, true) || (m_boss && m_battle.statusPool.IsEntering(*m_boss)))
    {
        return;
    }
    if (!m_areUnitsHidden)
    {
        m_battle.units.ShowMutilUnits(m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false));
    }
    SetProcessState(EnumProcessState::end);
}

// --- ProcessEnterRoles

ProcessEnterRoles::ProcessEnterRoles(Battle& battle) : PorcessBase(ProcessPriority::enterRoles), m_battle(battle)
{
    battle.events.Register(BattleEvent::READY, [this] { Request(); });
}

void ProcessEnterRoles::Begin()
{
    // Set before DoEnter: if that called back at once, setting it afterwards would overwrite the
    // end state.
    SetProcessState(EnumProcessState::running);
    m_battle.stageEnter.DoEnter(m_battle.units.GetPlayerList(), [this] { SetProcessState(EnumProcessState::end); });
}

void ProcessEnterRoles::End()
{
    PorcessBase::End();
    ShowHud();
    BattleEventControl::RoundBegin(m_battle);
}

// --- ProcessFight

ProcessFight::ProcessFight(Battle& battle) : PorcessBase(ProcessPriority::fight), m_battle(battle)
{
    battle.events.Register(BattleEvent::READY, [this] { Request(); });
    for (const eBattleStatus decision : {eBattleStatus::Win, eBattleStatus::Lose, eBattleStatus::TimesUp})
    {
        // Any of the three outcomes counts. From then on Running() does nothing and Resume()
        // leaves the clock alone.
        battle.events.Register(decision, [this] { m_battle.info.IsDecided = true; });
    }
}

void ProcessFight::Begin()
{
    SetProcessState(EnumProcessState::running);
    BattleHooks::Instance().startTimeCount();
    BattleEventControl::InBattle();
}

void ProcessFight::Running()
{
    if (m_battle.info.IsDecided)
    {
        return;
    }
    const bool isOver = m_battle.units.IsFightOver();
    // The clock is touched only when the answer changes: from false to true pauses it, and back to
    // false starts it again.
    if (std::exchange(m_isOver, isOver) != isOver) // somebody may come back to life
    {
        // The clock can't beat the winners while they wait for what is next.
        isOver ? BattleHooks::Instance().pauseTimeCount() : BattleHooks::Instance().startTimeCount();
    }
    // A magic still being played holds this back. After that the event comes with every call while
    // the fight stays over, so handlers must bear repeats.
    if (isOver && !m_battle.magic.IsInMagic())
    {
        BattleEventControl::OutBattle();
    }
}

void ProcessFight::Pause()
{
    PorcessBase::Pause();
    m_battle.unitAI.PauseAllUnit();
}

void ProcessFight::Resume()
{
    PorcessBase::Resume();
    // A decided battle goes on without its clock, though the units' AI is resumed all the same.
    if (!m_battle.info.IsDecided)
    {
        BattleHooks::Instance().startTimeCount();
    }
    BattleEventControl::InBattle();
    m_battle.unitAI.ResumeAllUnit();
}

// --- ProcessRunForBattle

static std::unique_ptr<IRunForBattleChecker> RunForBattleCheckerOf(Battle& battle)
{
    // These three modes share a checker, although BattleMgr::IsPVEMode sets only PVP apart; any
    // other mode gets the PVE one.
    switch (battle.info.battleMode)
    {
    case eBattleMode::PVP:
    case eBattleMode::DEAD_TYPE_PVP:
    case eBattleMode::THREE_TEAM_PK:
        return std::make_unique<PVPRunForBattleChecker>(battle);
    default:
        return std::make_unique<PVERunForBattleChecker>(battle);
    }
}

ProcessRunForBattle::ProcessRunForBattle(Battle& battle)
    : PorcessBase(ProcessPriority::runForBattle), m_battle(battle), m_runForBattleChecker(RunForBattleCheckerOf(battle))
{
    battle.events.Register(BattleEvent::RUNFOR_BATTLE, [this] { Request(); });
    // The checker doesn't end the stage through a return value; this event does.
    battle.events.Register(eUnitBattleStatus::StartBattle, [this] { SetProcessState(EnumProcessState::end); });
}

ProcessRunForBattle::~ProcessRunForBattle() = default;

void ProcessRunForBattle::Begin()
{
    SetProcessState(EnumProcessState::running);
    // ProcessFight::Pause() stops the AI of all units, so it has to go on again for the run.
    m_battle.unitAI.ResumeAllUnit();
    SendForth();
}

void ProcessRunForBattle::Running()
{
    // Whoever has come back to life meanwhile runs too: the others wait for him.
    SendForth(
        [](const Character& unit) {
            return unit.m_status != eUnitBattleStatus::RunForBattle &&
                   unit.m_status != eUnitBattleStatus::InBattlePosition;
        });
    m_runForBattleChecker->Check();
}

// Gives the running status and effect to the units of our side that meet the condition. Begin()
// sets none; Running() picks those neither running nor in position, so nobody is started afresh
// with each call.
void ProcessRunForBattle::SendForth(const Condition& condition) const
{
    for (Character* unit : m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false, condition))
    {
        unit->m_status = eUnitBattleStatus::RunForBattle;
        m_battle.unitEffects.PlayRunEffect(*unit);
    }
}

// --- ProcessSettle

ProcessSettle::ProcessSettle(Battle& battle) : PorcessBase(ProcessPriority::settle), m_battle(battle)
{
    battle.events.Register(eBattleStatus::Settle,
                           [this](const ScriptValue& status) { Settle(status.As<eBattleStatus>(), false); });
    battle.events.Register(eBattleStatus::ImmedSettle,
                           [this](const ScriptValue& status) { Settle(status.As<eBattleStatus>(), true); });
}

// Keeps the outcome for Running(), which acts on it later. An immediate win skips the ending plot.
void ProcessSettle::Settle(eBattleStatus status, bool isImmediate)
{
    m_isImmedSettle = isImmediate;
    m_settleStatus = status;
    if (!isImmediate && status == eBattleStatus::Win)
    {
        UIEventMgr::Raise(PlotPlayMgrEnum::PlayEndingPlot); // a plot goes before the result
    }
    Request();
}

void ProcessSettle::Begin()
{
    m_battle.magic.DismissAllMagic();
    BattleHooks::Instance().hideBattleUIView(false);
    SetProcessState(EnumProcessState::running);
}

void ProcessSettle::Running()
{
    // Waits until no magic is being played. Running() doesn't end the stage itself, so without the
    // flag each further call would hand over the result again.
    if (m_isSettle || m_battle.magic.IsInMagic())
    {
        return;
    }
    m_isSettle = true;
    switch (m_settleStatus)
    {
    case eBattleStatus::TimesUp:
        BattleEventControl::TimeUp(m_battle);
        break;
    case eBattleStatus::Lose:
        BattleEventControl::Lose();
        break;
    case eBattleStatus::Win:
        BattleEventControl::Win();
        break;
    // Another status raises no event of its own, but FINISH and the result still follow.
    default:
        break;
    }
    // Comes after the event for the outcome and before the result is handled, so handlers of both
    // events run first.
    BattleEventControl::Finish(m_battle);
    BattleResultLogicMgr::Instance().HandleBattleResult(m_battle, m_settleStatus, m_isImmedSettle);
}
