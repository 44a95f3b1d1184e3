/*
 * Agent of a unit that runs on the tree shape RoleAILib::Npc.
 */
#include "battle/ai/NpcAIAgent.h"

#include "battle/ai/RoleAILib.h"

// The base, with its tree, is complete before m_isNeedHide and m_attackDelayTime are set, so the
// tree's constructor must not depend on them.
NpcAIAgent::NpcAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions, float attackDelay, bool isHide)
    : RoleAgent(RoleAILib::Npc, role, std::move(conditions)), m_isNeedHide(isHide), m_attackDelayTime(attackDelay)
{
}

engine::TreeResult NpcAIAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}

engine::TreeResult NpcAIAgent::AutoAttack()
{
    return {};
}
