/*
 * Runs a RoleAgent on the tree shape RoleAILib::Player.
 */
#include "battle/ai/PlayerAIAgent.h"

#include "battle/ai/RoleAILib.h"

// The base takes over the conditions; nothing of them stays in this class.
PlayerAIAgent::PlayerAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions)
    : RoleAgent(RoleAILib::Player, role, std::move(conditions))
{
}

engine::TreeResult PlayerAIAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}

engine::TreeResult PlayerAIAgent::RunforBattle()
{
    return {};
}

// A null pointer stands for no target.
Character* PlayerAIAgent::findNextBattleNearestTarget() const
{
    return {};
}
