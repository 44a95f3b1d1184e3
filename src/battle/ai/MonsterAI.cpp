/*
 * Registers the monsters' AI component in the RoleAI frame group.
 */
#include "battle/ai/MonsterAI.h"

#include "battle/ai/NpcAIAgent.h"

COMPONENT_TYPE(MonsterAI)
{
    // The string is the field's name for the engine; renaming the member does not change it.
    type.Group(engine::FrameGroup::RoleAI).Field("aIGroupId", &MonsterAI::aIGroupId);
}

MonsterAI::MonsterAI() = default;

MonsterAI::~MonsterAI() = default;

void MonsterAI::Init(Character&) {}

void MonsterAI::Reset() {}

void MonsterAI::OnUpdate(float) {}
