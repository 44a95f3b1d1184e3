/*
 * Sets up the agent for a unit's skill releases: a behaviour tree of the shape
 * CharacterAnimatorLib::Attack, with the agent as its actor, and a real-time counter of its own.
 */
#include "battle/actions/AttackAgent.h"

#include "battle/actions/CharacterAnimatorLib.h"
#include "battle/flow/FrameTimers.h"

// The tree receives *this while members declared after it, such as m_loopTimeCounter, do not exist
// yet, so it must not call back into the agent from its constructor.
AttackAgent::AttackAgent(AnimatorControl& animator)
    : m_animator(animator), m_tree(CharacterAnimatorLib::Attack, *this),
      m_loopTimeCounter(std::make_unique<battle::RealTimeCounter>())
{
}

// Defined here because the header only declares RealTimeCounter, and unique_ptr needs the complete
// type to delete it.
AttackAgent::~AttackAgent() = default;

void AttackAgent::AttackInit(Character*, std::shared_ptr<SkillCfgWraper>, SkillType) {}

engine::TreeResult AttackAgent::Tick()
{
    return {};
}

engine::TreeResult AttackAgent::TickAction(int32_t, engine::Tree&)
{
    return {};
}

void AttackAgent::doSkillMark() {}

bool AttackAgent::checkIfNeedRelease() const
{
    return {};
}
