/*
 * Adds the zOffset field to its object's z on the first frame; x and y stay.
 */
#include "battle/skills/TemplateOffset.h"

#include "engine/scene/SceneObject.h"

COMPONENT_TYPE(TemplateOffset)
{
    type.Field("zOffset", &TemplateOffset::zOffset);
}

void TemplateOffset::OnFirstFrame()
{
    Owner()->SetPosition(Owner()->Position() + engine::Vec3(0, 0, zOffset));
}
