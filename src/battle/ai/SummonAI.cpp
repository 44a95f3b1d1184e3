/*
 * Registers the summons' AI component in the RoleAI frame group.
 */
#include "battle/ai/SummonAI.h"

#include "battle/ai/NpcAIAgent.h"

COMPONENT_TYPE(SummonAI)
{
    // Data reaches the member under this string, which stays the same if the member is renamed.
    type.Group(engine::FrameGroup::RoleAI).Field("aIGroupId", &SummonAI::aIGroupId);
}

SummonAI::SummonAI() = default;

SummonAI::~SummonAI() = default;

void SummonAI::Init(Character&, bool) {}

void SummonAI::ChangeSkillBox() {}

void SummonAI::OnUpdate(float) {}
