/*
 * Component in the Effects frame group that exposes its delay time and type as named fields;
 * resuming and updating do nothing.
 */
#include "battle/skills/BattleDelay.h"

COMPONENT_TYPE(BattleDelay)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("delayTime", &BattleDelay::delayTime)
        .Field("delayType", &BattleDelay::delayType);
}

void BattleDelay::OnResume() {}

void BattleDelay::OnUpdate(float) {}
