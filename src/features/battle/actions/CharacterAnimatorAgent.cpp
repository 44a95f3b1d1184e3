/*
 * Runs the state machine of a unit's actions on a behaviour tree. Each Tick opens a pass with one
 * event; the tree asks TransferCheck whether the event leads to another state, then the present
 * state's own check, then Repeat whether to go round again. A state that is over puts StateFinish
 * into the pass and asks for a repeat, so its successor can start in the same tick. Entering a
 * state can send further events to the same unit, so ticks may nest. The transfer count shows an
 * outer call that the state has changed beneath it.
 */
#include "battle/actions/CharacterAnimatorAgent.h"

#include "battle/Battle.h"
#include "battle/actions/ActionStates.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/AttackAgent.h"
#include "battle/actions/CharacterAnimatorLib.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <utility>

using CharacterAnimatorLib::ActionType;
using engine::TreeResult;

CharacterAnimatorAgent::CharacterAnimatorAgent(AnimatorControl& animator)
    : m_animatorControl(animator), m_tree(CharacterAnimatorLib::Actions, *this), m_currentState(&StateIdle::Instance()),
      m_attackAgent(std::make_unique<AttackAgent>(animator))
{
}

CharacterAnimatorAgent::~CharacterAnimatorAgent() = default;

TreeResult CharacterAnimatorAgent::Tick(CharacterEvent event)
{
    // A nested tick gets a pass of its own and the outer one is put back afterwards, so neither
    // loses its event or its wish to repeat.
    const Pass outer = std::exchange(m_pass, Pass{.battleEvent = event});
    const TreeResult result = m_tree.Tick();
    m_pass = outer;
    return result;
}

void CharacterAnimatorAgent::AttackInit(Character* target, std::shared_ptr<SkillCfgWraper> skill, SkillType type)
{
    m_attackAgent->AttackInit(target, std::move(skill), type);
}

TreeResult CharacterAnimatorAgent::TickAction(int32_t action, engine::Tree&)
{
    struct StateAction
    {
        ActionType action;
        IStateBase* (*state)();
        TreeResult (CharacterAnimatorAgent::*tick)();
    };
    using Agent = CharacterAnimatorAgent;
    // Ties an action of the tree to its state and to the check that tells when it is over. Run and
    // Win use GoOn, as they don't wait for a clip to end.
    static constexpr StateAction StateActions[] = {
        {ActionType::ForcePlay, To<StateForcePlay>, &Agent::checkStateFinish},
        {ActionType::Hide, To<StateHide>, &Agent::checkStateFinish},
        {ActionType::Enter, To<StateEnter>, &Agent::checkStateFinish},
        {ActionType::Run, To<StateRun>, &Agent::GoOn},
        {ActionType::Idle, To<StateIdle>, &Agent::checkStateFinish},
        {ActionType::Die, To<StateDie>, &Agent::CheckDeath},
        {ActionType::Dismiss, To<StateFinish>, &Agent::CheckDismissed},
        {ActionType::Attack, To<StateNormalAttack>, &Agent::tickAttackAgent},
        {ActionType::UniqueSkill, To<StateUniqueSkill>, &Agent::tickAttackAgent},
        {ActionType::AutoSkill, To<StateAutoSkill>, &Agent::tickAttackAgent},
        {ActionType::Magic, To<StateMagic>, &Agent::tickAttackAgent},
        {ActionType::StartSkill, To<StateBattleStartSkill>, &Agent::tickAttackAgent},
        {ActionType::BeginBattleSkill, To<StateBeginBattleSkill>, &Agent::tickAttackAgent},
        {ActionType::Hurt, To<StateHurt>, &Agent::checkStateFinish},
        {ActionType::Win, To<StateWin>, &Agent::GoOn},
    };
    switch (static_cast<ActionType>(action))
    {
    case ActionType::TransferCheck:
        return TransferCheck();
    case ActionType::Repeat:
        return Repeat();
    default:
        // The result is used without a test for the end, so every action of the tree except the
        // two above needs a row in the table.
        const auto found = std::ranges::find(StateActions, static_cast<ActionType>(action), &StateAction::action);
        // States are shared instances, so comparing pointers is enough. Failure tells the tree
        // that this action isn't the present one.
        if (found->state() != m_currentState)
        {
            return TreeResult::Failure;
        }
        // During Execute a nested tick may still change the state, but it must not judge whether a
        // state that is only half entered is over.
        return m_isEntering ? TreeResult::Running : (this->*found->tick)();
    }
}

// --- from state to state

TreeResult CharacterAnimatorAgent::TransferCheck()
{
    // Taken out of the pass, so that a repeat doesn't handle the same event twice; a later round
    // needs a new one.
    const CharacterEvent event = std::exchange(m_pass.battleEvent, CharacterEvent::None);
    if (event == CharacterEvent::None || !Transfer(event))
    {
        return TreeResult::Failure;
    }
    m_pass.doRepeat = true;
    return TreeResult::Success;
}

bool CharacterAnimatorAgent::Transfer(CharacterEvent event)
{
    const int32_t transferCount = m_transferCount;
    IStateBase* next = m_currentState->tranfer(event);
    // Either the event means nothing in this state, or the state refuses to be left.
    if (!next || !m_currentState->Exit(m_animatorControl))
    {
        return false;
    }
    // Before EnterState, which clears the current skill: the plot has to see the skill that is
    // ending.
    CheckPlot(false);
    // Say the count was 5 and a plot has made the unit enter another state, so it is 6 now. The
    // next state was chosen from the old one and no longer holds; the event goes back into the
    // pass for the new state to judge.
    if (m_transferCount != transferCount)
    {
        m_pass.battleEvent = event; // it has changed its state meanwhile: what does the event mean there?
        return true;
    }
    if (!next->Enter(m_animatorControl))
    {
        return false;
    }
    EnterState(*next, event);
    return true;
}

void CharacterAnimatorAgent::EnterState(IStateBase& next, CharacterEvent event)
{
    const Character& unit = m_animatorControl.GetParent();
    // Before Execute, which may prepare a new release and set a new current skill; afterwards
    // these two calls would wipe them out.
    m_attackAgent->Leave();
    unit.skillControl->SetCurrent(nullptr);
    m_currentState = &next; // already, so that nobody dies twice
    const int32_t transferCount = ++m_transferCount;
    // The former value is restored instead of false, because this entry may itself lie within the
    // Execute of another.
    const bool wasEntering = std::exchange(m_isEntering, true);
    next.Execute(m_animatorControl);
    m_isEntering = wasEntering;
    // Execute has led on to yet another state, which has already announced itself. Going on would
    // report the older state over it.
    if (m_transferCount != transferCount)
    {
        return;
    }
    m_animatorControl.SetCurrentState(next.getState());
    if (unit.m_playerType == ePlayerType::MAINPLAYER)
    {
        UIEventMgr::Raise(next.getState());
    }
    // A state reached only because the last one ran out doesn't count as the start of a skill for
    // plots.
    if (event != CharacterEvent::StateFinish)
    {
        CheckPlot(true);
    }
}

void CharacterAnimatorAgent::CheckPlot(bool isSkillStart) const
{
    const Character& unit = m_animatorControl.GetParent();
    if (const auto skill = unit.skillControl->GetCurrent())
    {
        unit.GetBattle().plots.CheckRoleTriggerPlot(&unit, *skill, isSkillStart);
    }
}

TreeResult CharacterAnimatorAgent::Repeat()
{
    // Two states that finish at once could hand over to each other forever within one pass;
    // Failure ends it and the log names the state.
    if (m_pass.deadLoopChecker.isDeadLoop())
    {
        engine::Log::Error("[CharacterAnimatorAgent] dead loop, state: {}, event: {}",
                           EnumName(m_currentState->getState()), EnumName(m_pass.battleEvent));
        return TreeResult::Failure;
    }
    // The wish is used up by reading it, so each further round has to be asked for anew.
    return std::exchange(m_pass.doRepeat, false) ? TreeResult::Success : TreeResult::Failure;
}

// --- until a state is over

TreeResult CharacterAnimatorAgent::checkStateFinish()
{
    if (!m_animatorControl.stateFinish())
    {
        return TreeResult::Running;
    }
    // The end of a state becomes an event, so TransferCheck picks the successor by the same rules
    // as for events from outside.
    m_pass.battleEvent = CharacterEvent::StateFinish;
    m_pass.doRepeat = true;
    return TreeResult::Success;
}

TreeResult CharacterAnimatorAgent::CheckDeath()
{
    // Whoever will rise again stays where it fell.
    return CharacterUtil::IsDieWithOutRivival(m_animatorControl.GetParent()) ? checkStateFinish() : TreeResult::Running;
}

TreeResult CharacterAnimatorAgent::CheckDismissed()
{
    // No event and no repeat, unlike checkStateFinish: nothing follows by itself once the unit is
    // dismissed.
    return m_animatorControl.stateFinish() ? TreeResult::Success : TreeResult::Running;
}

TreeResult CharacterAnimatorAgent::tickAttackAgent()
{
    const int32_t transferCount = m_transferCount;
    const TreeResult result = m_attackAgent->Tick();
    // If the release has moved its own unit to another state, the result speaks of a state already
    // left, and StateFinish would wrongly end the new one. Otherwise Failure counts as an end just
    // like Success.
    if (m_transferCount == transferCount)
    {
        if (result == TreeResult::Running)
        {
            return result;
        }
        m_pass.battleEvent = CharacterEvent::StateFinish;
    }
    m_pass.doRepeat = true; // what follows, or the state into which the release has brought its own unit
    return TreeResult::Success;
}
