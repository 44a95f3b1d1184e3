/*
 * Runs a RoleAgent on the tree shape RoleAILib::PVP, with the conditions handed on to the base.
 */
#include "battle/ai/PVPAIAgent.h"

#include "battle/ai/RoleAILib.h"

PVPAIAgent::PVPAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions, bool)
    : RoleAgent(RoleAILib::PVP, role, std::move(conditions))
{
}

engine::TreeResult PVPAIAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}
