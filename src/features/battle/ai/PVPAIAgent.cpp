/*
 * Runs the PVP tree with the common steps, except that attacks wait for a delay.
 */
#include "battle/ai/PVPAIAgent.h"

#include "battle/ai/RoleAILib.h"

PVPAIAgent::PVPAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions, bool isSelf)
    : RoleAgent(RoleAILib::PVP, role, std::move(conditions))
{
    // Even a delay of 0 costs one pass, since the counted time has to exceed it.
    m_attackDelayTime = isSelf ? 0 : DrawAttackDelay();
}

engine::TreeResult PVPAIAgent::TickAction(int32_t action, engine::Tree& tree)
{
    return static_cast<RoleAILib::ActionType>(action) == RoleAILib::ActionType::AutoAttack
               ? AutoAttackAfterDelay()
               : RoleAgent::TickAction(action, tree);
}
