#pragma once

#include "battle/ai/RoleAgent.h"

/// Runs on to the next enemies, waits for the fight to begin, and fights.
class PlayerAIAgent : public RoleAgent
{
public:
    PlayerAIAgent(Character& role, std::shared_ptr<ConditionChecker> conditions);

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    engine::TreeResult RunforBattle();
    bool IsInBattle() const;
    Character* findNextBattleNearestTarget() const;
};
