/*
 * Marks the owner on the component's first frame, not yet when the component is added.
 */
#include "core/DontDestroy.h"

#include "engine/scene/SceneObject.h"

COMPONENT_TYPE(DontDestroy) {}

void DontDestroy::OnFirstFrame()
{
    Owner()->SurviveSceneLoads();
}
