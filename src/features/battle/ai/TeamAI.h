/*
 * Fixes the life cycle of a component that owns a RoleAgent, leaving the choice of agent to
 * subclasses.
 */
#pragma once

#include "battle/ai/BaseAI.h"

#include <memory>

class ConditionChecker;
class RoleAgent;

/// Of the units that players bring.
class TeamAI : public BaseAI
{
    COMPONENT(TeamAI, BaseAI)

public:
    ~TeamAI() override;

    void Reset() override;

protected:
    TeamAI();

    // Must not return null, since OnUpdate ticks the result unchecked.
    virtual std::unique_ptr<RoleAgent> CreateAgent(Character& role, std::shared_ptr<ConditionChecker> conditions) = 0;
    void OnInit() final;
    void OnUpdate(float deltaTime) final;

private:
    engine::Ref<Character> m_role;
    std::unique_ptr<RoleAgent> m_roleAIAgent;
};
