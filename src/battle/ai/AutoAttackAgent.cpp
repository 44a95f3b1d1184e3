/*
 * Sets up a unit's automatic attacks: a tree of the shape RoleAILib::AutoAttack and an
 * EventTriggerAgent for the same unit.
 */
#include "battle/ai/AutoAttackAgent.h"

#include "battle/ai/EventTriggerAgent.h"
#include "battle/ai/RoleAILib.h"

// The conditions are moved on to the trigger agent; this constructor keeps no share of its own, so
// the parameter must not be read after the move.
AutoAttackAgent::AutoAttackAgent(Character& role, std::shared_ptr<ConditionChecker> conditions)
    : m_role(role), m_tree(RoleAILib::AutoAttack, *this),
      m_eventTriggerAgent(std::make_unique<EventTriggerAgent>(std::move(conditions), role))
{
}

AutoAttackAgent::~AutoAttackAgent() = default;

engine::TreeResult AutoAttackAgent::Tick()
{
    return {};
}

void AutoAttackAgent::AddCDCount(float) {}

void AutoAttackAgent::ResetCommonCD(float) {}

engine::TreeResult AutoAttackAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}
