/*
 * Registers the AI component of running summons in the RoleAI frame group; its other calls have
 * empty bodies.
 */
#include "battle/ai/RunSummonAI.h"

#include "battle/ai/RunSummonAIAgent.h"

COMPONENT_TYPE(RunSummonAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

RunSummonAI::RunSummonAI() = default;

RunSummonAI::~RunSummonAI() = default;

void RunSummonAI::Init(Character&, Character&, float, float) {}

void RunSummonAI::OnUpdate(float) {}

void RunSummonAI::OnDispose() {}

void RunSummonAI::OnDie() {}

void RunSummonAI::OnEntered() {}
