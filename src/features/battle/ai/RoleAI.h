#pragma once

#include "battle/ai/TeamAI.h"

/// Of the player's units, but in fights of two armies.
class RoleAI : public TeamAI
{
    COMPONENT(RoleAI, TeamAI)

protected:
    std::unique_ptr<RoleAgent> CreateAgent(Character& role, std::shared_ptr<ConditionChecker> conditions) override;
};
