/*
 * Drives a unit of the player: OnInit() finds the Character on the same owner and builds the
 * agent, and OnUpdate() passes the time on to that agent.
 */
#include "battle/ai/RoleAI.h"

#include "battle/ai/ConditionChecker.h"
#include "battle/ai/PlayerAIAgent.h"
#include "battle/units/Character.h"

COMPONENT_TYPE(RoleAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

RoleAI::RoleAI() = default;

RoleAI::~RoleAI() = default;

void RoleAI::Reset()
{
    // A reset before the first frame finds no agent and does nothing.
    if (m_roleAIAgent)
    {
        m_roleAIAgent->ReplaceSkillBox();
    }
}

void RoleAI::OnInit()
{
    // The owner must have a Character, as the next lines dereference it without a test.
    m_role = Owner()->Get<Character>();
    m_roleAIAgent = std::make_unique<PlayerAIAgent>(*m_role, std::make_shared<ConditionChecker>());
    WatchDeath(*m_role);
    CelebrateVictory(*m_role);
}

void RoleAI::OnUpdate(float deltaTime)
{
    // An empty m_role ends the test before it is dereferenced.
    if (m_role && CheckState(*m_role))
    {
        m_roleAIAgent->Tick(deltaTime);
    }
}
