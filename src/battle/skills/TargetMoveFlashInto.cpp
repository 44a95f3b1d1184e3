/*
 * Registers a flash component with the delay of the way in, and a flag, delay and duration for the
 * way back. Its frame calls move nobody.
 */
#include "battle/skills/TargetMoveFlashInto.h"

COMPONENT_TYPE(TargetMoveFlashInto)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("FlashIntoDelay", &TargetMoveFlashInto::FlashIntoDelay)
        .Field("NeedGoBackStartPosition", &TargetMoveFlashInto::NeedGoBackStartPosition)
        .Field("GoBackDelay", &TargetMoveFlashInto::GoBackDelay)
        .Field("GoBackDuration", &TargetMoveFlashInto::GoBackDuration);
}

// Takes a whole list of units, where the nearest and rush moves take a single target.
void TargetMoveFlashInto::SetTarget(const UnitList&, std::weak_ptr<const BaseEffect>) {}

void TargetMoveFlashInto::OnResume() {}

void TargetMoveFlashInto::OnUpdate(float) {}
