/*
 * Registers jumpTime and jumpHigh as fields in the Effects frame group. The life cycle hooks,
 * Init, Jump and Carry leave the pushed unit where it stands.
 */
#include "battle/skills/TargetBeenPushed.h"

COMPONENT_TYPE(TargetBeenPushed)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("jumpTime", &TargetBeenPushed::jumpTime)
        .Field("jumpHigh", &TargetBeenPushed::jumpHigh);
}

void TargetBeenPushed::OnWake() {}

void TargetBeenPushed::OnDestroyed() {}

void TargetBeenPushed::OnResume() {}

void TargetBeenPushed::OnReActive() {}

void TargetBeenPushed::OnUpdate(float) {}

void TargetBeenPushed::Init() {}

void TargetBeenPushed::Jump(float) {}

void TargetBeenPushed::Carry() {}
