/*
 * Sets up the agent for a unit's actions: a tree of the shape CharacterAnimatorLib::Actions, and
 * an AttackAgent that works on the same animator control.
 */
#include "battle/actions/CharacterAnimatorAgent.h"

#include "battle/actions/AttackAgent.h"
#include "battle/actions/CharacterAnimatorLib.h"

// The tree is built before m_currentState and m_attackAgent, as the header declares them later, so
// its constructor must not use them through *this.
CharacterAnimatorAgent::CharacterAnimatorAgent(AnimatorControl& animator)
    : m_animatorControl(animator), m_tree(CharacterAnimatorLib::Actions, *this),
      m_attackAgent(std::make_unique<AttackAgent>(animator))
{
}

// AttackAgent is only declared in the header; its deletion needs the include above.
CharacterAnimatorAgent::~CharacterAnimatorAgent() = default;

engine::TreeResult CharacterAnimatorAgent::Tick(CharacterEvent)
{
    return {};
}

void CharacterAnimatorAgent::AttackInit(Character*, std::shared_ptr<SkillCfgWraper>, SkillType) {}

engine::TreeResult CharacterAnimatorAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}

engine::TreeResult CharacterAnimatorAgent::TransferCheck()
{
    return {};
}

engine::TreeResult CharacterAnimatorAgent::Repeat()
{
    return {};
}

engine::TreeResult CharacterAnimatorAgent::checkStateFinish(bool)
{
    return {};
}

engine::TreeResult CharacterAnimatorAgent::tickAttackAgent()
{
    return {};
}
