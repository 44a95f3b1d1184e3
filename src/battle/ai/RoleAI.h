/*
 * Couples a unit's Character with the agent that decides for it, once a frame has begun.
 */
#pragma once

#include "battle/ai/BaseAI.h"

#include <memory>

class PlayerAIAgent;

/// Of the player's units.
class RoleAI : public BaseAI
{
    COMPONENT(RoleAI, BaseAI)

public:
    RoleAI();
    ~RoleAI() override;

    void Reset() override;

protected:
    void OnInit() override;
    void OnUpdate(float deltaTime) override;

private:
    engine::Ref<Character> m_role;
    // Empty until OnInit(). Declared last, so it is destroyed before m_role.
    std::unique_ptr<PlayerAIAgent> m_roleAIAgent;
};
