/*
 * Creates the agent for a player's unit and hands the conditions on to it.
 */
#include "battle/ai/RoleAI.h"

#include "battle/ai/PlayerAIAgent.h"

COMPONENT_TYPE(RoleAI) {}

std::unique_ptr<RoleAgent> RoleAI::CreateAgent(Character& role, std::shared_ptr<ConditionChecker> conditions)
{
    return std::make_unique<PlayerAIAgent>(role, std::move(conditions));
}
