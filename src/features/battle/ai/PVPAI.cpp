/*
 * Creates the agent for a unit in a two-army fight and hands it the side flag.
 */
#include "battle/ai/PVPAI.h"

#include "battle/ai/PVPAIAgent.h"

COMPONENT_TYPE(PVPAI) {}

std::unique_ptr<RoleAgent> PVPAI::CreateAgent(Character& role, std::shared_ptr<ConditionChecker> conditions)
{
    return std::make_unique<PVPAIAgent>(role, std::move(conditions), m_isSelf);
}
