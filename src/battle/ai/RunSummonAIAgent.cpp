/*
 * Sets up a tree of the shape RoleAILib::RunSummon for a unit and its parent.
 */
#include "battle/ai/RunSummonAIAgent.h"

#include "battle/ai/RoleAILib.h"
#include "battle/units/Character.h"

// Both characters must exist at this point; the parent is then stored by address.
RunSummonAIAgent::RunSummonAIAgent(Character& unit, Character& parent, float, float)
    : m_unit(unit), m_parent(&parent), m_tree(RoleAILib::RunSummon, *this)
{
}

engine::TreeResult RunSummonAIAgent::Tick(float)
{
    return {};
}

engine::TreeResult RunSummonAIAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}

bool RunSummonAIAgent::IsOnScreen() const
{
    return {};
}
