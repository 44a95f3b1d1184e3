/*
 * Holds the rules that move a battle from one status to the next, each returned as an
 * eBattleStatus for the caller to apply. One group judges the fight after a side has fallen and
 * prepares further rounds, one decides what running out of time means, and one tells when the
 * approach is over and fighting starts. The checkers work on the shared Battle: its units, teams,
 * waves and info.
 */
#include "battle/flow/BattleCheckers.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/StageControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/TeamMembersGenerateFactory.h"
#include "battle/units/UnitEffectControl.h"
#include "core/UIEventMgr.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <ranges>

using BattleEnums::eBattleStatus;
using BattleEnums::eUnitBattleStatus;

// --- who has won

eBattleStatus PVEStatusChecker::OutBattleEventCheck()
{
    // Our side is tested first, so a round in which both sides fall is lost.
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Me))
    {
        return eBattleStatus::Lose;
    }
    // Asked once, before the round is closed and new enemies are made, so that the notice and the
    // branch below rest on the same answer.
    const bool hasNextRound = HasNextRound();
    BattleEventControl::RoundEnd(hasNextRound);
    if (!hasNextRound)
    {
        return eBattleStatus::Win;
    }
    // The old round is closed before the next enemies are made, and the stage is adapted before
    // the new round is announced.
    m_battle.units.OnRoundEnd();
    CreateEnemy();
    ApplyNextStage();
    BattleEventControl::RoundBegin(m_battle);
    UIEventMgr::Raise(PlotPlayMgrEnum::OutBattle);
    return eBattleStatus::TriggerRunForBattle;
}

void PVEStatusChecker::ApplyNextStage()
{
    const BattleHooks& hooks = BattleHooks::Instance();
    const BattleInfo& info = m_battle.info;
    const int32_t round = info.CurrentRound + 1;
    // Copied now because info is a reference and the stage change below may alter the flag. Camera
    // and UI switch only when it differs, whether a boss comes or goes.
    const bool hadBoss = info.IsBossMode;
    StageControl::ChangeStageConfig(m_battle, info.CopyID, round);
    if (info.IsBossMode != hadBoss)
    {
        StageControl::ChangeStageCamera(info.CopyID, round);
        hooks.switchUI();
    }
    hooks.changeBossHp();
}

bool PVEStatusChecker::HasNextRound() const
{
    switch (m_battle.info.SceneType)
    {
    case BattleSceneType::PVE_NORMAL_LOCAL:
        return m_battle.waves.HasNextRound();
    case BattleSceneType::PVE_NORMAL_SERVER:
        return m_battle.teams.HasNextRoundByEnemyTeam();
    default:
        // Other scene types have a single round, so beating the enemies wins at once.
        return false;
    }
}

void PVEStatusChecker::CreateEnemy()
{
    switch (m_battle.info.SceneType)
    {
    case BattleSceneType::PVE_NORMAL_LOCAL:
        return TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(m_battle);
    case BattleSceneType::PVE_NORMAL_SERVER:
        return TeamMembersGenerateFactory::CreateEnemyTeamWithServerPVE(m_battle);
    default:
        return;
    }
}

// Asks the waves whatever the scene type is, in step with CreateEnemy below.
bool PVETestStatusChecker::HasNextRound() const
{
    return m_battle.waves.HasNextRound();
}

void PVETestStatusChecker::CreateEnemy()
{
    TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(m_battle);
}

eBattleStatus PVPStatusChecker::OutBattleEventCheck()
{
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Me))
    {
        return eBattleStatus::Lose;
    }
    // None means that neither side is beaten yet.
    return m_battle.units.IsAllianceAllDie(ePlayerCamp::Enemy) ? eBattleStatus::Win : eBattleStatus::None;
}

void TowerStatusChecker::StartEventCheck()
{
    TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(m_battle);
}

eBattleStatus TowerStatusChecker::OutBattleEventCheck()
{
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Me))
    {
        return eBattleStatus::Lose;
    }
    if (!HasNextRound())
    {
        return eBattleStatus::Win;
    }
    m_battle.units.OnRoundEnd();
    // Unlike the PVE checker this one makes no enemies here; it only closes the round and asks for
    // a new start.
    return eBattleStatus::Start;
}

bool TowerStatusChecker::HasNextRound() const
{
    return m_battle.waves.HasNextRound();
}

eBattleStatus ThreeTeamPKChecker::OutBattleEventCheck()
{
    // Both sides are judged in the same call, ours first: if both have fallen and we have no team
    // left, it is a loss. If we have one, the round is closed and the enemy side is still
    // examined.
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Me))
    {
        if (!m_battle.teams.HasNextRoundByOurTeam())
        {
            return eBattleStatus::Lose;
        }
        m_battle.units.OnRoundEnd();
    }
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Enemy))
    {
        if (!HasNextRound())
        {
            return eBattleStatus::Win;
        }
        m_battle.units.OnRoundEnd();
    }
    return eBattleStatus::None;
}

bool ThreeTeamPKChecker::HasNextRound() const
{
    return m_battle.waves.HasNextRound();
}

// --- the time is up

eBattleStatus DefaultTimeUpChecker::Check()
{
    m_battle.info.RecordBattleTotalTime(); // nobody goes out of this round
    // The units stay alive but stop acting, as the result is already settled.
    m_battle.unitAI.PauseAllUnit();
    return eBattleStatus::TimesUp;
}

eBattleStatus KilledAllTimeUpChecker::Check()
{
    // Kills the units of both camps and returns Outbattle instead of a verdict. Units of another
    // camp are left alone.
    for (Character* unit : m_battle.units.GetAllUnitList())
    {
        if (unit->m_playerCamp == ePlayerCamp::Enemy)
        {
            BehaviourCommandControl::ExecuteMonsterDieCommand(*unit);
        }
        else if (unit->m_playerCamp == ePlayerCamp::Me)
        {
            BehaviourCommandControl::ExecuteRoleDieCommand(*unit);
        }
    }
    return eBattleStatus::Outbattle;
}

eBattleStatus ThreeTeamTimeUpChecker::Check()
{
    for (Character* unit : m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false) | std::views::reverse)
    {
        BehaviourCommandControl::ExecuteRoleDieCommand(*unit);
    }
    // The summons are held as references that may be empty, hence the check in the loop.
    const UnitRefs summons = m_battle.units.GetSummonList();
    for (const engine::Ref<Character>& summon : summons | std::views::reverse)
    {
        if (summon)
        {
            BehaviourCommandControl::ExecuteSummonDieCommand(*summon);
        }
    }
    // With another team in reserve the battle goes on to Outbattle; without one it ends as timed
    // out.
    return m_battle.teams.HasNextRoundByOurTeam() ? eBattleStatus::Outbattle : eBattleStatus::TimesUp;
}

eBattleStatus MagicPreviewTimeUpChecker::Check()
{
    m_battle.unitAI.PauseAllUnit();
    // The status remains that of a running fight, though the units' AI is paused.
    return eBattleStatus::Inbattle;
}

// --- the units have run up

eBattleStatus PVERunForBattleChecker::Check()
{
    constexpr float InbattleHoldTime = 0.3f;
    // While a monster is still entering, the hold time neither grows nor resets.
    if (m_battle.statusPool.AnyMonsterEntering())
    {
        return eBattleStatus::RunForBattle;
    }
    const UnitList units = m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false);
    const bool areInPosition = m_battle.units.IsAllianceAllDie(ePlayerCamp::Enemy) || // there is nobody to run to
                               std::ranges::all_of(units, [](const Character* unit)
                                                   { return unit->m_status == eUnitBattleStatus::InBattlePosition; });
    if (!areInPosition)
    {
        m_inbattleHoldTimeCount = 0;
    }
    // The time must exceed 0.3. Counting from zero with frames of 0.125 seconds, three calls wait
    // and bring it to 0.375; the fourth lets the fight begin. A unit out of position starts the
    // count again.
    if (m_inbattleHoldTimeCount <= InbattleHoldTime)
    {
        m_inbattleHoldTimeCount += engine::Clock::FrameTime();
        return eBattleStatus::RunForBattle;
    }
    UIEventMgr::Raise(PlotPlayMgrEnum::AllInBattleCheck);
    for (Character* unit : units)
    {
        // The units change status before the start of the fight is announced, so whoever reacts to
        // it finds them already looking for targets.
        unit->m_status = eUnitBattleStatus::RunForTarget;
        m_battle.unitEffects.StopRunEffect(*unit);
    }
    TriggerDataControl::SendStartFightEvent(m_battle);
    UIEventMgr::Raise(eUnitBattleStatus::StartBattle);
    return eBattleStatus::Inbattle;
}

// Doesn't wait and leaves the status of the units untouched.
eBattleStatus PVPRunForBattleChecker::Check()
{
    TriggerDataControl::SendStartFightEvent(m_battle);
    UIEventMgr::Raise(eUnitBattleStatus::StartBattle);
    return eBattleStatus::Inbattle;
}
