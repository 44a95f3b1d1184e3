/*
 * Sets up a tree of the shape RoleAILib::EventTrigger for one unit, with the conditions it shares.
 */
#include "battle/ai/EventTriggerAgent.h"

#include "battle/ai/RoleAILib.h"

// The pointer is moved into m_conditions, which saves a change of the reference count.
EventTriggerAgent::EventTriggerAgent(std::shared_ptr<ConditionChecker> conditions, Character& role)
    : m_role(role), m_tree(RoleAILib::EventTrigger, *this), m_conditions(std::move(conditions))
{
}

engine::TreeResult EventTriggerAgent::Tick()
{
    return {};
}

void EventTriggerAgent::UpdateCD(float) {}

engine::TreeResult EventTriggerAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}

void EventTriggerAgent::CheckLife() {}
