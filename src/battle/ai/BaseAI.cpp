/*
 * Common base of the unit AIs, placed in the engine's RoleAI frame group.
 */
#include "battle/ai/BaseAI.h"

#include "battle/units/CharacterDieEvent.h"

COMPONENT_TYPE(BaseAI)
{
    type.Group(engine::FrameGroup::RoleAI);
}

// Defined here, since the header only declares the IDieControl that m_dieControl owns.
BaseAI::~BaseAI() = default;

void BaseAI::OnFrame() {}

void BaseAI::OnDestroyed() {}

BaseAI::BaseAI() = default;

bool BaseAI::CanAct(Character&)
{
    return {};
}

void BaseAI::WatchDeath(Character&) {}
