#include "battle/ai/PVPAI.h"

#include "battle/ai/PVPAIAgent.h"

COMPONENT_TYPE(PVPAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

PVPAI::PVPAI() = default;

PVPAI::~PVPAI() = default;

void PVPAI::Reset() {}

void PVPAI::OnInit() {}

void PVPAI::OnUpdate(float) {}
