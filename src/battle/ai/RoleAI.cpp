#include "battle/ai/RoleAI.h"

#include "battle/ai/PlayerAIAgent.h"

COMPONENT_TYPE(RoleAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

RoleAI::RoleAI() = default;

RoleAI::~RoleAI() = default;

void RoleAI::Reset() {}

void RoleAI::OnInit() {}

void RoleAI::OnUpdate(float) {}
