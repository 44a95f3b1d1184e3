/*
 * Registers the base of the push events in the Effects frame group. FindOwner gives null.
 */
#include "battle/skills/MoveEvent.h"

COMPONENT_TYPE(MoveEvent)
{
    type.Group(engine::FrameGroup::Effects);
}

bool MoveEvent::IsEffectRunning() const
{
    return {};
}

Character* MoveEvent::FindOwner()
{
    return {};
}
