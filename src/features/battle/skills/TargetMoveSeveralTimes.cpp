/*
 * Makes the three texts known to the type under the names that assets use.
 */
#include "battle/skills/TargetMoveSeveralTimes.h"

COMPONENT_TYPE(TargetMoveSeveralTimes)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("delayString", &TargetMoveSeveralTimes::delayString)
        .Field("speedString", &TargetMoveSeveralTimes::speedString)
        .Field("timeString", &TargetMoveSeveralTimes::timeString);
}
