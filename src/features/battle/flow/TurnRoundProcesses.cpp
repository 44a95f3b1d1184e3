/*
 * Leads from one round to the next behind a screen mask. Begin reports the round's end and, if
 * another follows, TurnAfter waits, calls OnTurn and shows the mask, whose callbacks OnCovered and
 * OnUncovered change the teams and reopen the fight. FinishTurn closes this path: it ends the
 * process and begins the new round. Without a next round, Begin sets the end state at once.
 */
#include "battle/flow/TurnRoundProcesses.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/TeamMembersGenerateFactory.h"
#include "engine/anim/Animator.h"
#include "engine/scene/SceneObject.h"

// --- TurnRoundProcess

TurnRoundProcess::TurnRoundProcess(Battle& battle) : PorcessBase(ProcessPriority::turnRound), m_battle(battle)
{
    battle.events.Register(BattleEvent::OUT_BATTLE, [this] { Request(); });
    battle.events.Register(BattleEvent::INTERRUPT_BATTLE,
                           [this]
                           {
                               // The delay may still be pending or the mask already up, so both
                               // are undone.
                               m_cancel();
                               BattleHooks::Instance().closeBattleMask();
                           });
}

void TurnRoundProcess::TurnAfter(float seconds)
{
    constexpr float FadeInTime = 2;
    constexpr float FadeOutTime = 1.5f;
    SetProcessState(EnumProcessState::running);
    // Drops a delay that is still pending, so that two calls do not lead to two turns.
    m_cancel();
    m_cancel = m_battle.events.RegisterForDelay(seconds,
                                                [this]
                                                {
                                                    OnTurn();
                                                    BattleHooks::Instance().showBattleMask(
                                                        FadeInTime, FadeOutTime, [this] { OnCovered(); },
                                                        [this] { OnUncovered(); });
                                                });
}

void TurnRoundProcess::FinishTurn()
{
    BattleHooks::Instance().closeBattleMask();
    // The state is set before RoundBegin runs, so whatever the new round starts finds this process
    // ended.
    SetProcessState(EnumProcessState::end);
    BattleEventControl::RoundBegin(m_battle);
}

// --- ProcessTurnRoundTowerMode

ProcessTurnRoundTowerMode::ProcessTurnRoundTowerMode(Battle& battle) : TurnRoundProcess(battle)
{
    // The tower is looked up by name, and a scene without it leaves the reference empty; Play then
    // does nothing.
    if (const auto* building = engine::SceneObject::Find("ScenesBuilding"))
    {
        const auto* tower = building->FindChild("Animator");
        m_roundEndAnimator = tower ? tower->Get<engine::Animator>() : nullptr;
    }
}

void ProcessTurnRoundTowerMode::Begin()
{
    // A further wave is not enough: one of our units has to be alive, as OnCovered creates enemies
    // but no new team of ours.
    const bool hasNextRound = m_battle.waves.HasNextRound() && !m_battle.units.IsAllianceAllDie(ePlayerCamp::Me);
    BattleEventControl::RoundEnd(hasNextRound);
    if (!hasNextRound)
    {
        SetProcessState(EnumProcessState::end);
        return;
    }
    TurnAfter(1.5f);
}

void ProcessTurnRoundTowerMode::Play(const char* state) const
{
    if (m_roundEndAnimator)
    {
        m_roundEndAnimator->Play(state);
    }
}

void ProcessTurnRoundTowerMode::OnTurn()
{
    Play("Ani_Up");
}

void ProcessTurnRoundTowerMode::OnCovered()
{
    Play("Ani_Reset");
    TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(m_battle);
    m_battle.embattle.EmbattlePlayerPosition();
}

void ProcessTurnRoundTowerMode::OnUncovered()
{
    FinishTurn();
    BattleHooks::Instance().startTimeCount();
}

// --- PorcessTurnRoundThreeTeam

void PorcessTurnRoundThreeTeam::Begin()
{
    const bool hasNextRound = HasNextRound();
    BattleEventControl::RoundEnd(hasNextRound);
    if (hasNextRound)
    {
        TurnAfter(2);
    }
    else
    {
        SetProcessState(EnumProcessState::end);
    }
}

bool PorcessTurnRoundThreeTeam::HasNextRound() const
{
    // This test ends the fight when the enemies have fallen and no wave is left. Otherwise our
    // side needs a survivor or a team in reserve: with all of ours down and one team waiting the
    // next round comes, with none waiting it does not.
    if (!m_battle.waves.HasNextRound() && m_battle.units.IsAllianceAllDie(ePlayerCamp::Enemy))
    {
        return false;
    }
    return m_battle.teams.HasNextRoundByOurTeam() || !m_battle.units.IsAllianceAllDie(ePlayerCamp::Me);
}

void PorcessTurnRoundThreeTeam::OnCovered()
{
    // A side is replaced if it has fallen, so survivors stay on and meet the next team.
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Me))
    {
        TeamMembersGenerateFactory::CreateOurTeamWihtPVP(m_battle);
    }
    if (m_battle.units.IsAllianceAllDie(ePlayerCamp::Enemy))
    {
        TeamMembersGenerateFactory::CreateEnemyTeamWithLocalPVP(m_battle);
    }
    m_battle.embattle.EmbattleLocalPVP();
    BattleHooks::Instance().hideBattleUIView(false);
    BattleHooks::Instance().switchUI();
    // The units stay hidden until OnUncovered shows them, so the new lineup is not seen before
    // that.
    m_battle.units.HideAllUnits();
}

void PorcessTurnRoundThreeTeam::OnUncovered()
{
    m_battle.units.ShowAllUnits();
    FinishTurn();
}
