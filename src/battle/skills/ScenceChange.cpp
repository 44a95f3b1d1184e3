/*
 * Registers a scene change component with its delay, duration, pause flag and two cameras.
 * Resuming, updating and pausing it switch nothing, so the scene looks the same before and after.
 */
#include "battle/skills/ScenceChange.h"

#include "engine/scene/SceneObject.h"

COMPONENT_TYPE(ScenceChange)
{
    // The keys follow the members' own spelling, with mixed capitals. A tool that looks a field up
    // by name must match the case.
    type.Group(engine::FrameGroup::Effects)
        .Field("delayTime", &ScenceChange::delayTime)
        .Field("duration", &ScenceChange::duration)
        .Field("isNeedPause", &ScenceChange::isNeedPause)
        .Field("BackgroundCamera", &ScenceChange::BackgroundCamera)
        .Field("SkillCamera", &ScenceChange::SkillCamera);
}

void ScenceChange::SetOwner(Character*) {}

void ScenceChange::OnResume() {}

void ScenceChange::OnUpdate(float) {}

void ScenceChange::OnPause() {}

void ScenceChange::switchScenceChangeOn() {}

void ScenceChange::switchScenceChangeOff() {}
