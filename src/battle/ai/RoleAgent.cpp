/*
 * Sets up what fighting agents share: the unit, its automatic attacks and the tree whose shape the
 * derived class chooses.
 */
#include "battle/ai/RoleAgent.h"

#include "battle/ai/AutoAttackAgent.h"

// AutoAttackAgent is incomplete in the header, so its deletion belongs here.
RoleAgent::~RoleAgent() = default;

engine::TreeResult RoleAgent::Tick(float)
{
    return {};
}

void RoleAgent::ReplaceSkillBox() {}

// The conditions pass from here to AutoAttackAgent and on to its EventTriggerAgent, which keeps
// them. The tree gets *this before the derived part exists, so a derived TickAction() cannot be
// reached from its constructor.
RoleAgent::RoleAgent(const engine::TreeShape& shape, Character& role, std::shared_ptr<ConditionChecker> conditions)
    : m_role(role), m_autoAttackAgent(std::make_unique<AutoAttackAgent>(role, std::move(conditions))),
      m_tree(shape, *this)
{
}

bool RoleAgent::HasTargetInView()
{
    return {};
}

bool RoleAgent::IsTargetInRange() const
{
    return {};
}

void RoleAgent::AimAtTarget() {}

engine::TreeResult RoleAgent::DoStartSkill()
{
    return {};
}

engine::TreeResult RoleAgent::DoBeginBattleSkill()
{
    return {};
}

void RoleAgent::FindTarget() {}
