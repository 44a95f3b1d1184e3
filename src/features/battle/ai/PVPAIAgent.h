#pragma once

#include "battle/ai/RoleAgent.h"

/// Fights from the first moment; the opponent's units wait a little.
class PVPAIAgent : public RoleAgent
{
public:
    PVPAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions, bool isSelf);

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;
};
