/*
 * Starts and ends the buffs that take control of a unit. ControlBuff breaks off the unit's action,
 * adds a status and reports that skills can't be released; its end reports the opposite and takes
 * the status back. The kinds replace single steps, such as the state after the interruption, or
 * also pause the AI and the animation. Each end relies on what the start has stored.
 */
#include "battle/rules/ControlBuffs.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/BuffTables.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/InterruptSkillMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/base/Log.h"
#include "util/Numbers.h"

// --- what they have in common

void ControlBuff::OnEnable()
{
    Interrupt();
    AddStatus();
    Notify(false);
}

void ControlBuff::OnDisable()
{
    Notify(true);
    RemoveStatus();
}

void ControlBuff::Interrupt()
{
    ShowLabel();
    InterruptSkillMgr::BuffInterrupt(*m_TargetUnit, m_BufferType, CharacterStatus::Idle, true);
}

void ControlBuff::ShowLabel() const
{
    BattleHooks::Instance().showUnitControled(*m_TargetUnit, EffectName());
}

void ControlBuff::AddStatus()
{
    // What AddStatus returns is the way to undo it. It is kept here until RemoveStatus runs it.
    m_removeAction += m_TargetUnit->statusControl->AddStatus(m_status, BuffValue());
}

void ControlBuff::Notify(bool canReleaseSkills) const
{
    m_TargetUnit->NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = canReleaseSkills});
}

// --- the kinds

void DizzyBuff::OnEnable()
{
    Interrupt();
    AddStatus();
    // Sent after the status was added, so whoever hears of it finds the unit dizzy already.
    TriggerDataControl::SendRoleDizzyOrStunOtherEvent(m_Grantor.Get(), *m_TargetUnit);
    Notify(false);
}

void PuzzleBuff::Interrupt()
{
    InterruptSkillMgr::BuffInterrupt(*m_TargetUnit, m_BufferType, CharacterStatus::Idle, true);
}

void HardStraightBuff::Interrupt()
{
    ShowLabel();
    InterruptSkillMgr::BuffInterrupt(*m_TargetUnit, m_BufferType, CharacterStatus::HardStraight, true);
}

void SolidBuff::Interrupt()
{
    ShowLabel();
    // Only the effects of its skills go.
    InterruptSkillMgr::BuffInterrupt(*m_TargetUnit, eBuffType::DEFAULT, CharacterStatus::Idle, false);
}

void SolidBuff::OnEnable()
{
    Interrupt();
    m_TargetUnit->GetBattle().statusPool.PauseAI(*m_TargetUnit);
    // Remembers that the pause was taken, so OnDisable doesn't resume an AI that this buff never
    // paused.
    m_isAIPaused = true;
    // Resume has to reach the very animator that was paused, which may no longer be the unit's own
    // by then.
    m_pausedActions = m_TargetUnit->animatorControl;
    if (m_pausedActions)
    {
        m_pausedActions->Pause();
    }
    AddStatus();
    Notify(false);
}

void SolidBuff::OnDisable()
{
    if (const auto actions = std::exchange(m_pausedActions, nullptr))
    {
        actions->Resume();
    }
    if (m_isAIPaused)
    {
        m_TargetUnit->GetBattle().statusPool.ResumeAI(*m_TargetUnit);
    }
    ControlBuff::OnDisable();
}

void LethargyBuff::OnEnable()
{
    Interrupt();
    AddStatus();
    m_TargetUnit->GetBattle().statusPool.PauseAI(*m_TargetUnit);
    m_isAIPaused = true;
    m_orginLife = m_TargetUnit->Force().curLife;
    // A text that is no number leaves the value empty; UpdateLoopBuff then never ends the buff,
    // whatever life is lost.
    m_value = TryParseLong(BuffValue());
    if (!m_value)
    {
        engine::Log::Error("[LethargyBuff] No damage wakes the unit: buff {}, value \"{}\"", m_BufferCfg->Id,
                           BuffValue());
    }
}

void LethargyBuff::OnDisable()
{
    if (m_isAIPaused)
    {
        m_TargetUnit->GetBattle().statusPool.ResumeAI(*m_TargetUnit);
    }
    RemoveStatus();
}

void LethargyBuff::UpdateLoopBuff()
{
    // Compares with the life at the start, so healing counts against the loss. From 1000 with a
    // value of 300 the unit wakes at 700; a hit of 350 and a heal of 100 between two updates leave
    // it asleep.
    if (m_value && m_orginLife - m_TargetUnit->Force().curLife >= *m_value)
    {
        DisableBuffer();
    }
}

// Adds no status and pauses nothing, so it needs no OnDisable to undo anything.
void InterruptBuff::OnEnable()
{
    BattleHooks::Instance().showUnitControled(*m_TargetUnit, EffectName());
    InterruptSkillMgr::BuffInterrupt(*m_TargetUnit, m_BufferType, CharacterStatus::HardStraight, true);
}
