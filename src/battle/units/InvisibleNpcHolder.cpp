/*
 * Holds no NPC: the pointer given to AddNpc is dropped, and the list reads back empty.
 */
#include "battle/units/InvisibleNpcHolder.h"

void InvisibleNpcHolder::AddNpc(NpcCharacter*) {}

std::vector<NpcCharacter*> InvisibleNpcHolder::GetAllInvisibleNpc() const
{
    return {};
}

void InvisibleNpcHolder::OnUpdate() {}

void InvisibleNpcHolder::Reset() {}
