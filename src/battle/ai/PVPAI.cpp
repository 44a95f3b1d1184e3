/*
 * Drives a unit in a fight of two armies: OnInit() finds the Character beside it and builds the
 * agent, and OnUpdate() passes the time on to that agent.
 */
#include "battle/ai/PVPAI.h"

#include "battle/ai/ConditionChecker.h"
#include "battle/ai/PVPAIAgent.h"
#include "battle/units/Character.h"

COMPONENT_TYPE(PVPAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

PVPAI::PVPAI() = default;

PVPAI::~PVPAI() = default;

void PVPAI::Reset()
{
    // Before the first frame there is no agent yet; OnInit() makes it later.
    if (m_roleAIAgent)
    {
        m_roleAIAgent->ReplaceSkillBox();
    }
}

void PVPAI::OnInit()
{
    m_role = Owner()->Get<Character>();
    // m_isSelf is copied here, so a later SetSelf() does not reach the agent.
    m_roleAIAgent = std::make_unique<PVPAIAgent>(*m_role, std::make_shared<ConditionChecker>(), m_isSelf);
    WatchDeath(*m_role);
    CelebrateVictory(*m_role);
}

void PVPAI::OnUpdate(float deltaTime)
{
    // The test of m_role comes first, because the second operand dereferences it.
    if (m_role && CheckState(*m_role))
    {
        m_roleAIAgent->Tick(deltaTime);
    }
}
