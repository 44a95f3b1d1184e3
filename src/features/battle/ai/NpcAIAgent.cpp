/*
 * Answers the steps of the Npc tree that differ from the common ones. The monster hides, waits for
 * a target, enters, and goes over to fighting once the entrance is done. From then on m_isInBattle
 * keeps later passes out of the entrance branch.
 */
#include "battle/ai/NpcAIAgent.h"

#include "battle/Battle.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/RoleAILib.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

#include <utility>

using engine::TreeResult;
using RoleAILib::ActionType;

NpcAIAgent::NpcAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions, float attackDelay, bool isHide)
    : RoleAgent(RoleAILib::Npc, role, std::move(conditions)), m_isNeedHide(isHide)
{
    m_attackDelayTime = attackDelay > 0 ? attackDelay : DrawAttackDelay();
}

TreeResult NpcAIAgent::TickAction(int32_t action, engine::Tree& tree)
{
    switch (static_cast<ActionType>(action))
    {
    case ActionType::OutOfBattle:
        // The tree negates this answer, so a failure here is what lets a monster already in battle
        // skip its entrance.
        return m_isInBattle ? TreeResult::Failure : TreeResult::Success;
    case ActionType::Hide:
        Hide();
        return TreeResult::Success;
    case ActionType::FindInviewTarget:
        // The common step would fail and could set the unit to Outbattle; this one keeps the
        // monster waiting.
        return HasTargetInView() ? TreeResult::Success : TreeResult::Running; // somebody will come
    case ActionType::Enter:
        BehaviourCommandControl::ExecuteEnterSkillCommand(m_role);
        return TreeResult::Success;
    case ActionType::EnterFinish:
        return EnterFinish();
    case ActionType::BattleFinish:
        return BattleFinish();
    case ActionType::InAttackRange:
        // Aims and stops like the common step, but leaves the unit's status as it is.
        return AimInRange() ? TreeResult::Success : TreeResult::Failure;
    case ActionType::RunForTarget:
        return RunForTarget();
    case ActionType::AutoAttack:
        return AutoAttackAfterDelay();
    default:
        return RoleAgent::TickAction(action, tree);
    }
}

void NpcAIAgent::Hide()
{
    // The exchange marks the monster as hidden on the first call, so the command isn't repeated
    // while it waits for a target.
    if (m_isNeedHide && !std::exchange(m_isHiding, true))
    {
        BehaviourCommandControl::ExecuteHideCommand(m_role);
    }
}

TreeResult NpcAIAgent::EnterFinish() const
{
    return m_role.GetBattle().statusPool.IsEntering(m_role) ? TreeResult::Running : TreeResult::Success;
}

TreeResult NpcAIAgent::BattleFinish()
{
    // The tree asks for this only after the entrance branch has succeeded, so reaching it marks
    // the entrance as over. Success means that no opponent is left, and the negation in the tree
    // then ends the pass.
    m_isInBattle = true;
    return m_role.GetBattle().units.OpposeAllDie(m_role) ? TreeResult::Success : TreeResult::Failure;
}

TreeResult NpcAIAgent::RunForTarget()
{
    if (m_targetInView)
    {
        BehaviourCommandControl::ExecuteRunCommand(m_role, m_targetInView->Position());
    }
    return TreeResult::Success;
}
