/*
 * Registers the NPC component in the Units frame group. Its hooks do nothing, and IsExpired is
 * false at every call.
 */
#include "battle/units/NpcCharacter.h"

COMPONENT_TYPE(NpcCharacter)
{
    type.Group(engine::FrameGroup::Units);
}

void NpcCharacter::InitData(Battle&) {}

void NpcCharacter::OnUpdate(float) {}

void NpcCharacter::DestroyUnit() {}

bool NpcCharacter::IsExpired() const
{
    return {};
}
