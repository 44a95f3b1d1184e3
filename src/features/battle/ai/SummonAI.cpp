/*
 * Lets a summon fight through an NpcAIAgent. Init builds the agent from the group id and attack
 * delay held at that moment, and updates tick it while the unit is in battle and able to act.
 */
#include "battle/ai/SummonAI.h"

#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/ConditionChecker.h"
#include "battle/ai/NpcAIAgent.h"
#include "battle/units/Character.h"

COMPONENT_TYPE(SummonAI)
{
    type.Field("aIGroupId", &SummonAI::aIGroupId);
}

SummonAI::SummonAI() = default;

SummonAI::~SummonAI() = default;

void SummonAI::Init(Character& unit, bool isNeedHide)
{
    m_monster = &unit;
    if (isNeedHide)
    {
        BehaviourCommandControl::ExecuteHideCommand(unit);
    }
    m_npcAIAgent = std::make_unique<NpcAIAgent>(unit, ConditionChecker::OfGroup(aIGroupId), m_attackDelay, isNeedHide);
    WatchDeath(unit);
    // Summons of other camps get no victory celebration.
    if (unit.m_playerCamp == ePlayerCamp::Me)
    {
        CelebrateVictory(unit);
    }
}

void SummonAI::ChangeSkillBox()
{
    // Before Init there is no agent to refresh.
    if (m_npcAIAgent)
    {
        m_npcAIAgent->ReplaceSkillBox();
    }
}

void SummonAI::OnUpdate(float deltaTime)
{
    if (m_monster && m_monster->m_status == BattleEnums::eUnitBattleStatus::Inbattle && CanAct(*m_monster))
    {
        m_npcAIAgent->Tick(deltaTime);
    }
}
