/*
 * Runs the agent that a subclass supplies for the Character on the same owner. OnInit builds it
 * and hooks death and victory; updates tick it as long as CheckState allows.
 */
#include "battle/ai/TeamAI.h"

#include "battle/ai/ConditionChecker.h"
#include "battle/ai/RoleAgent.h"
#include "battle/units/Character.h"

COMPONENT_TYPE(TeamAI) {}

TeamAI::TeamAI() = default;

TeamAI::~TeamAI() = default;

void TeamAI::Reset()
{
    if (m_roleAIAgent)
    {
        m_roleAIAgent->ReplaceSkillBox();
    }
}

void TeamAI::OnInit()
{
    m_role = Owner()->Get<Character>();
    m_roleAIAgent = CreateAgent(*m_role, std::make_shared<ConditionChecker>());
    WatchDeath(*m_role);
    CelebrateVictory(*m_role);
}

void TeamAI::OnUpdate(float deltaTime)
{
    if (m_role && CheckState(*m_role))
    {
        m_roleAIAgent->Tick(deltaTime);
    }
}
